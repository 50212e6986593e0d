/*
 * Presses a single `GroupButton` entry under different settings and counts two things: attempts to
 * open the section's content, and calls of the entry's own handler.
 */
import { fireEvent, render, screen } from '@testing-library/react';

import * as cmsLinker from '#/action/cms/cmsLinker';
import * as external from '#/action/cms/useCMSExternal';

import { GroupButton, type GroupButtonInfo } from './GroupButton';

const openLink = jest.spyOn(cmsLinker, 'openLinkWithCMS').mockImplementation();
jest.spyOn(external, 'useCMSExternal').mockReturnValue({ cms: undefined, loading: false });
// Clears the counted calls but keeps the mocked return values, so the section hook still reports
// that it is not loading.
beforeEach(() => jest.clearAllMocks());

test.each<[string, GroupButtonInfo, { opens?: true; asked: number; own: number }]>([
  ['without a section', {}, { asked: 0, own: 1 }],
  ['whose section opens', { cmsExternalKey: 'HOME' }, { opens: true, asked: 1, own: 0 }],
  ['whose section has nothing to open', { cmsExternalKey: 'HOME' }, { asked: 1, own: 1 }],
  ['that is disabled', { cmsExternalKey: 'HOME', isDisabled: true }, { opens: true, asked: 0, own: 0 }],
  ['that is hidden', { isHidden: true }, { asked: 0, own: 0 }],
])('a press on a button %s', (_name, info, { opens, asked, own }) => {
  // Where `opens` is left out the mock returns undefined, which makes `CMSLink` fall back to the
  // button's own handler.
  openLink.mockReturnValue(opens);
  const onClicked = jest.fn();
  render(<GroupButton buttonInfos={[{ title: '03-1234', phoneMode: true, onClicked, ...info }]} />);
  fireEvent.click(screen.getByRole('button', { name: '03-1234' }));
  expect([openLink.mock.calls.length, onClicked.mock.calls.length]).toEqual([asked, own]);
});
