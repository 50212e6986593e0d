import { act, render, screen, waitFor } from '@testing-library/react';
import { useState } from 'react';
import { Text } from 'react-native';
import { Provider } from 'react-redux';

import { store } from '#/store/store';
import { Layer, LayerHost } from '#/uikit/popups/Layer';

import { arrive } from './arrivals';
import { Deeplink } from './Deeplink';

function Panel() {
  const [isOpen, setOpen] = useState(true);
  return (
    <Layer visible={isOpen} onRequestClose={() => setOpen(false)}>
      <Text>a panel of the tab in front</Text>
    </Layer>
  );
}

test('a link closes the layers that would cover its page', async () => {
  render(
    <Provider store={store}>
      <LayerHost>
        <Panel />
        <Deeplink />
      </LayerHost>
    </Provider>,
  );
  const panel = screen.getByText('a panel of the tab in front');
  await act(async () => arrive({ kind: 'link', url: 'pelorin://rank_detail' }));
  await waitFor(() => expect(panel.isConnected).toBe(false));
});
