/*
 * Lists the app's log files as tabs and shows the lines of the selected one, with a button to
 * share that file. `useLogFiles` loads the list once; the selected name then drives `useLines`,
 * which reads the file again for each new name. Both hooks return undefined while they wait, and
 * the busy cover depends on that. A failed load gives an empty list and a toast, so the cover does
 * not stay.
 */
import { useCallback, useEffect, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { Toast } from '#/core/handles/toast';
import { getLogFiles } from '#/core/log/AppLogger';
import { files } from '#/platform/files';
import type { FileEntry } from '#/platform/files.types';
import { share } from '#/platform/share';
import { tabRole } from '#/platform/tabRole';
import { R } from '#/resource/registry';
import { PressArea } from '#/uikit/buttons/PressArea';
import { LongList, type LongListHandle } from '#/uikit/lists/LongList';
import { Page } from '#/uikit/page/Page';
import { BusyCover } from '#/uikit/progress/BusyCover';
import { AppText } from '#/uikit/text/AppText';
import { Icon } from '#/uikit/text/Icon';

import { type LogLine, logLinesOf } from './logLines';

/** By then the rows have been measured, so the list knows where its end is. */
const SCROLL_AFTER = 2000;

const tell = (message: unknown) => Toast.show({ message });

/** The log files, the newest day first. Undefined until they have been listed. */
function useLogFiles(): FileEntry[] | undefined {
  const [found, setFound] = useState<FileEntry[]>();
  useEffect(() => {
    // `b` is compared with `a`, which sorts the names in descending order. This puts the newest
    // first as long as the names sort by day.
    getLogFiles().then(
      (all) => setFound(all.sort((a, b) => b.name.localeCompare(a.name))),
      (error: unknown) => {
        setFound([]);
        tell(error);
      },
    );
  }, []);
  return found;
}

/** The lines of a log file. Undefined until it has been read. */
function useLines(name: string | undefined): LogLine[] | undefined {
  // The name is kept with the lines, so that the result can be matched with the file that is
  // selected now.
  const [read, setRead] = useState<{ name: string; lines: LogLine[] }>();
  useEffect(() => {
    if (name === undefined) return;
    // Set by the cleanup when another file is selected or the page closes. A slow read that ends
    // afterwards then cannot replace the lines of the newer file.
    let isLeft = false;
    const show = (lines: LogLine[]) => !isLeft && setRead({ name, lines });
    files.documents.readText(name).then(
      (text) => show(logLinesOf(text)),
      (error: unknown) => {
        show([]);
        tell(error);
      },
    );
    return () => {
      isLeft = true;
    };
  }, [name]);
  // After a switch from file A to file B, `read` still holds A until B has been read. The names
  // differ, so the result is undefined and the old lines do not appear under the new tab.
  return read?.name === name ? read?.lines : undefined;
}

interface FileTabsProps {
  all: FileEntry[];
  selected?: string;
  onSelect: (name: string) => void;
}

function FileTabs({ all, selected, onSelect }: FileTabsProps) {
  return (
    <View role="tablist" style={styles.tabs}>
      {all.map(({ name }) => {
        const color = name === selected ? R.Colors.primary : R.Colors.dark_grey;
        return (
          <PressArea
            key={name}
            role={tabRole}
            aria-selected={name === selected}
            onPress={() => onSelect(name)}
            style={[styles.tab, { borderColor: color }]}
          >
            <AppText style={[styles.tabTitle, { color }]} text={name} />
          </PressArea>
        );
      })}
    </View>
  );
}

const keyOf = ({ id }: LogLine) => id;
const renderLine = ({ text }: LogLine) => (
  <AppText selectable style={[styles.line, { color: R.Colors.black }]} text={text} />
);

/** The app's log files on this phone, to read and to share. */
export function DeveloperViewLog() {
  const found = useLogFiles();
  const [chosen, setChosen] = useState<string>();
  // Until a tab is pressed, or if the chosen name is not in the list, the first file is taken.
  // With an empty list this is undefined, and then there is no share button either.
  const selected = found?.find(({ name }) => name === chosen) ?? found?.[0];
  const lines = useLines(selected?.name);
  // With no files at all, `selected` is undefined and nothing counts as loading.
  const isLoading = !found || (selected && !lines);

  const list = useRef<LongListHandle>(null);
  useEffect(() => {
    if (!lines?.length) return;
    // The cleanup stops this timer when the lines change, so a wait that began for one file does
    // not scroll the next one.
    const timer = setTimeout(() => void list.current?.scrollToEnd({ animated: false }), SCROLL_AFTER);
    return () => clearTimeout(timer);
  }, [lines]);

  const shareFile = useCallback(() => {
    if (!selected) return;
    // The address in the list may be out of date, because the app still writes to today's file.
    share.file(files.documents.uri(selected.name), { title: 'Share device logs', mimeType: 'text/plain' }).catch(tell);
  }, [selected]);
  const shareButton = {
    view: () => <Icon name={R.IconName.ic_share} size={24} color={R.Colors.navBarIcon} />,
    action: shareFile,
    label: 'Share device logs',
  };
  return (
    <Page title="Logs" topBar={selected && { rightButton: shareButton }}>
      {found && <FileTabs all={found} selected={selected?.name} onSelect={setChosen} />}
      <View style={styles.body}>
        {lines && (
          // The key gives each file a new list, which starts at the top.
          <LongList key={selected?.name} ref={list} rows={lines} keyOf={keyOf} renderRow={renderLine} />
        )}
        {isLoading && <BusyCover dimming={0} />}
      </View>
    </Page>
  );
}

const styles = StyleSheet.create({
  tabs: { flexDirection: 'row', gap: 12, padding: 12 },
  tab: {
    alignItems: 'center',
    borderRadius: 4,
    borderWidth: 1,
    flex: 1,
    justifyContent: 'center',
    minHeight: 44,
    paddingHorizontal: 4,
  },
  tabTitle: { flexShrink: 1, fontSize: 10, textAlign: 'center' },
  body: { flex: 1 },
  line: { fontSize: 10, paddingHorizontal: 12, paddingVertical: 8 },
});
