/*
 * Shows the small views of several folders, such as headers, name lines, search and menu buttons
 * and arrows, as named gallery examples with fixed sample data. `Section` prepares a few styles
 * and hands them to several examples, so changing one of them alters more than one picture.
 * Nothing is fetched and no handler is passed.
 */
import { View } from 'react-native';

import { R } from '#/resource/registry';
import { MenuButton } from '#/uikit/buttons/MenuButton';
import type { GallerySection } from '#/uikit/gallery/gallerySection';
import { State } from '#/uikit/gallery/State';
import { AppbarHeader } from '#/uikit/page/AppbarHeader';
import { PointTextFullRank } from '#/uikit/points/PointTextFullRank';
import { SearchButton } from '#/uikit/search/SearchButton';
import { AppText } from '#/uikit/text/AppText';
import { TextSuffix } from '#/uikit/text/TextSuffix';

import { Actived } from './Actived';
import { Arrow } from './Arrow';
import { HStack } from './HStack';
import { IconTextRow } from './IconTextRow';
import { PerfView } from './PerfView';
import { ProfilePanel } from './ProfilePanel';
import { Ribbon } from './Ribbon';
import { ScalableImage } from './ScalableImage';
import { ScalableView } from './ScalableView';

function Section() {
  // Renamed so that both can be passed on in shorthand, as in `{ color }`. They are read at each
  // render, so the registry has to hold its colours by then, not when this module is imported.
  const { light_black: color, light_grey: backgroundColor } = R.Colors;
  // At this size the first name takes about 80 of the 200 points around it. The second has 15
  // full-width characters, about 300 points, and so shows what happens to a name that does not fit
  // beside its suffix.
  const name = { fontSize: 20, fontFamily: R.Fonts.bold, color };
  const suffix = { value: '様', style: { fontSize: 12, color } };
  // Shared by both arrows, the inactive view and the growing view. `as const` keeps 'center' a
  // literal, which the style type demands.
  const box = { alignItems: 'center', backgroundColor, padding: 12 } as const;
  // Several examples come in pairs or hold an edge case: the search and menu buttons appear idle
  // and loading, and the rank hints have an empty value between two filled ones, to show what an
  // empty entry does to its neighbours.
  return (
    <>
      <State name="header" wide>
        <AppbarHeader title="ポイント履歴" />
      </State>
      <State name="ribbon" wide>
        <View style={{ backgroundColor, height: 80 }}>
          <Ribbon text={R.I18n.t('current_store')} />
        </View>
      </State>
      <State name="name">
        <View style={{ width: 200 }}>
          <TextSuffix text={{ value: '山田 花子', style: name }} suffix={suffix} />
          <TextSuffix text={{ value: '勅使河原 小百合子アレクサンドラ', style: name }} suffix={suffix} />
        </View>
      </State>
      <State name="rank hints">
        <PointTextFullRank
          styleText={{ color }}
          listInfo={[
            { index: 0, value: 'ゴールドランクまで\nあと 3,200円' },
            { index: 1, value: '' },
            { index: 2, value: '有効期限\n2027年3月31日' },
          ]}
        />
      </State>
      <State name="search" wide>
        <SearchButton title="お店を探す" icon={R.IconName.ic_search} />
        <SearchButton title="現在地を取得しています" icon={R.IconName.ic_search} loading />
      </State>
      <State name="menu" wide>
        <MenuButton title="ログアウト" textColor={R.Colors.settingLogOutButton} />
        <MenuButton title="ログアウト" indicatorColor={color} loading />
      </State>
      <State name="profile" wide>
        <ProfilePanel name="山田 花子" furigana="ヤマダ ハナコ" logicalId="10482-3391" />
      </State>
      <State name="side by side" wide>
        <HStack space={16}>
          <View style={box}>
            <Arrow left />
          </View>
          <Actived actived={false} style={box}>
            <AppText style={{ color }} text="準備中" />
          </Actived>
          <View style={box}>
            <Arrow />
          </View>
        </HStack>
      </State>
      <State name="icon and text">
        <IconTextRow iconName={R.IconName.ic_time} iconSize={14} iconColor={color} text="11:00〜23:00" />
      </State>
      <State name="counted drawings">
        <PerfView useRandomColor style={{ height: 60, width: 120 }} />
      </State>
      <State name="growing picture" wide>
        <ScalableImage source={R.Images.ic_logo} width={200} />
      </State>
      <State name="growing view" wide>
        <ScalableView size={80} style={box}>
          <AppText style={{ color }} text="画像がありません" />
        </ScalableView>
      </State>
    </>
  );
}

/**
 * Holds the component itself, not an element, so none of the examples is built until the section
 * is rendered.
 */
export const smallViewsSection: GallerySection = { name: 'SmallViews', Section };
