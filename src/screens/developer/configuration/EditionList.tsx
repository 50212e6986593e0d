/*
 * Lists the editions with a search field and marks the chosen one. A switch in a row changes the
 * choice in the shared configuration, and nothing is applied until `save` is called from the top
 * bar.
 */
import { useCallback, useMemo, useRef, useState } from 'react';

import { useAppDispatch } from '#/core/hooks/useAppDispatch';
import { R } from '#/resource/registry';
import { ToggleShowConfigurationAction } from '#/store/actionTypes';
import { LongList, type LongListHandle } from '#/uikit/lists/LongList';
import { Page } from '#/uikit/page/Page';
import { SearchView } from '#/uikit/search/SearchView';

import { type EditionEntry, useConfiguration } from './configuration';
import { findEditions, orderEditions } from './editionOrder';
import { EditionRow } from './EditionRow';
import { textButton } from './textButton';

/**
 * A constant default keeps its identity, so the memos below do not run again at each render.
 */
const nothing: EditionEntry[] = [];

/** The editions that the build carries; the chosen one runs after "Save". */
export function EditionList() {
  const dispatch = useAppDispatch();
  const { listResource = nothing, currentApp, activedApp, changeApp, save, isSaving } = useConfiguration();
  const [text, setText] = useState('');
  const list = useRef<LongListHandle>(null);
  // The first edition stays the same while another one is chosen.
  const [first] = useState(activedApp?.name);
  const editions = useMemo(() => orderEditions(listResource, first), [first, listResource]);
  const found = useMemo(() => findEditions(editions, text), [editions, text]);

  const chosen = activedApp?.name;
  const renderRow = useCallback(
    (edition: EditionEntry) => <EditionRow edition={edition} isChosen={edition.name === chosen} onChoose={changeApp} />,
    [changeApp, chosen],
  );
  // Without a choice this is false even if there is no current edition either, so the button is
  // there, but its third argument is true until something is chosen.
  const isUnchanged = chosen !== undefined && chosen === currentApp?.name;
  return (
    <Page
      title="OstrivalApp"
      backgroundColor={R.Colors.DevSettingBackground}
      onBack={currentApp ? () => dispatch(ToggleShowConfigurationAction.of({ isShowed: false })) : null}
      topBar={isUnchanged ? undefined : { rightButton: textButton('Save', save, isSaving || chosen === undefined) }}
    >
      <SearchView
        inputChanged={(next) => {
          setText(next);
          // Results for a new text begin at the top; an offset from the longer list could lie
          // beyond their end.
          list.current?.scrollToOffset({ offset: 0, animated: false });
        }}
      />
      <LongList ref={list} rows={found} keyOf={({ name }) => name} renderRow={renderRow} />
    </Page>
  );
}
