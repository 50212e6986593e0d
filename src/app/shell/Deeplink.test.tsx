/*
 * Renders an open layer next to Deeplink, sends a link through arrive and expects the layer to
 * close.
 */
import { act, screen, waitFor } from '@testing-library/react';
import { useState } from 'react';
import { Text } from 'react-native';

import { Layer } from '#/uikit/popups/Layer';
import { renderPage } from '#tests/unit/renderPage';

import { arrive } from './arrivals';
import { Deeplink } from './Deeplink';

/**
 * Keeps its own open state, so it disappears only when something calls its onRequestClose.
 */
function Panel() {
  const [isOpen, setOpen] = useState(true);
  return (
    <Layer visible={isOpen} onRequestClose={() => setOpen(false)}>
      <Text>a panel of the tab in front</Text>
    </Layer>
  );
}

test('a link closes the layers that would cover its page', async () => {
  renderPage([<Panel key="panel" />, <Deeplink key="link" />]);
  const panel = screen.getByText('a panel of the tab in front');
  await act(async () => arrive({ kind: 'link', url: 'pelorin://rank_detail' }));
  // This isConnected is the DOM's property: it is false once the node has left the document.
  await waitFor(() => expect(panel.isConnected).toBe(false));
});
