/*
 * Shows the stamp card in the gallery under each preset of the edition layouts. `Section` holds
 * the chosen preset and writes it into `R` before the cards render, because they read part of
 * their look from there. `Cards` turns the same preset into props and draws the card numbered,
 * printed, full, empty and with pictures that fail to load. The pictures are SVG data URIs, so no
 * network is needed.
 */
import { type ReactNode, useState } from 'react';
import { View } from 'react-native';

import { R } from '#/resource/registry';
import { PressArea } from '#/uikit/buttons/PressArea';
import type { GallerySection } from '#/uikit/gallery/gallerySection';
import { State } from '#/uikit/gallery/State';
import { StampsView } from '#/uikit/stamps/StampsView';
import { AppText } from '#/uikit/text/AppText';

import { Stamp as presets } from './Stamp';

type Preset = keyof typeof presets;

/**
 * The markup has to be encoded: a bare `#` of the colour would start the URI's fragment and cut
 * the picture off.
 */
const printed = (color: string) =>
  `data:image/svg+xml,${encodeURIComponent(
    `<svg xmlns="http://www.w3.org/2000/svg" width="320" height="148"><rect width="320" height="148" rx="12" fill="${color}"/></svg>`,
  )}`;
const seal = `data:image/svg+xml,${encodeURIComponent(
  '<svg xmlns="http://www.w3.org/2000/svg" width="40" height="40"><circle cx="20" cy="20" r="17" fill="none" stroke="#BF0200" stroke-width="4"/><circle cx="20" cy="20" r="9" fill="#BF0200"/></svg>',
)}`;
const media = { PRE_PRINTING_1: printed('#2F6F4F'), PRE_PRINTING_2: printed('#8A5A00') };
/**
 * Makes one stamp a day from 1 December: `stamps(3)` is dated 2026-12-01 to 2026-12-03. Keep
 * `count` at 31 or less, since the day is not carried into the next month.
 */
const stamps = (count: number) =>
  Array.from({ length: count }, (_, day) => ({ date: `2026-12-${`${day + 1}`.padStart(2, '0')}T12:00:00` }));

/** The card's pages are as wide as the phone. */
function Frame({ children }: { children: ReactNode }) {
  return (
    <View
      style={{
        backgroundColor: R.Colors.light_grey,
        height: 220,
        marginLeft: -20,
        overflow: 'hidden',
        paddingTop: 40,
        width: R.Dimens.MAX_WIDTH,
      }}
    >
      {children}
    </View>
  );
}

function Next({ title, onPress }: { title: string; onPress: () => void }) {
  return (
    <PressArea onPress={onPress} style={{ minHeight: 44, justifyContent: 'center' }}>
      <AppText text={title} />
    </PressArea>
  );
}

function Cards({ preset }: { preset: Preset }) {
  // Three presses bring the printed card from 9 stamps to its `maxItem` of 12; further presses go
  // beyond it.
  const [count, setCount] = useState(9);
  // These four go to the view under their own names; the rest needs renaming or a choice of size
  // first.
  const { mode, containerSize, itemPadding, borderWidth, ...layout } = presets[preset];
  // Without an item size in the preset, a fifth of the width between the large margins is used,
  // rounded down: a width of 375 with margins of 20 gives 335 / 5 = 67.
  const card = {
    mode,
    containerSize,
    itemPadding,
    borderWidth,
    numberItemsOfRow: layout.maxItemInRow,
    itemSize: layout.itemSize?.small ?? Math.floor((R.Dimens.MAX_WIDTH - 2 * R.Dimens.MARGIN_LARGE) / 5),
    stampSize: layout.stampSize?.small,
    dateFontSize: layout.dateFontSize?.small,
    numberFontSize: layout.numberFontSize?.small,
    showPaging: true,
  };
  return (
    <>
      <State name="numbered" wide>
        <Frame>
          <StampsView {...card} maxItem={10} stampData={stamps(3)} stampIconUrl={seal} />
        </Frame>
      </State>
      <State name="printed" wide>
        <Frame>
          <StampsView
            {...card}
            maxItem={12}
            stampData={stamps(count)}
            tierMediaInfo={media}
            onlyRenderDefault={false}
          />
        </Frame>
        <Next title="スタンプを押す" onPress={() => setCount(count + 1)} />
      </State>
      <State name="full" wide>
        <Frame>
          <StampsView {...card} maxItem={10} stampData={stamps(14)} stampIconUrl={seal} />
        </Frame>
      </State>
      <State name="no stamps yet" wide>
        <Frame>
          <StampsView {...card} maxItem={10} tierMediaInfo={media} />
        </Frame>
      </State>
      <State name="broken pictures" wide>
        <Frame>
          <StampsView
            {...card}
            maxItem={10}
            stampData={stamps(3)}
            tierMediaInfo={{ PRE_PRINTING: 'data:image/png;base64,AAAA' }}
            onlyRenderDefault={false}
            stampIconUrl="data:image/png;base64,AAAA"
          />
        </Frame>
      </State>
    </>
  );
}

/** Cards read the edition's layout while they render, so this changes it in `R`, as an edition does. */
function choose(preset: Preset): Preset {
  R.Layout.stampLayout = presets[preset];
  return preset;
}

function Section() {
  // Passed as a function, so that `R` is written once, before the first cards render, and not
  // again on each render.
  const [preset, setPreset] = useState(() => choose('Orlech'));
  const names = Object.keys(presets) as Preset[];
  // The remainder leads from the last name back to the first. The index is always within the list,
  // hence the `!`.
  const next = names[(names.indexOf(preset) + 1) % names.length]!;
  // `choose` runs before the state changes, so `R` is already up to date when the cards render.
  // The key remounts them for each preset, which also sets the stamp count back to 9.
  return (
    <>
      <State name="look" wide>
        <Next title={`${preset} → ${next}`} onPress={() => setPreset(choose(next))} />
      </State>
      <Cards key={preset} preset={preset} />
    </>
  );
}

export const stampsSection: GallerySection = { name: 'Stamps', Section };
