/*
 * Shows the top bar with different titles, buttons and a picture, and lets one bar be collapsed. A
 * table maps each state's name to the props of its bar, and `Section` turns the entries into bars
 * with a common look. The button at the end flips `hideContent`, which only the collapsing bar
 * receives.
 */
import { useState } from 'react';

import { R } from '#/resource/registry';

import { ColoredButton } from '../../ColoredButton';
import { Icon } from '../../Icon';
import { TopView, type TopViewProps } from '../../TopView';
import { State } from '../State';
import type { GallerySection } from '../gallerySection';

function Section() {
  const [hideContent, setHideContent] = useState(false);
  // Takes two calls: the first fixes the icon's name, the second, made by whoever draws the
  // button, returns the element. Passing `glyph(name)()` would hand over an element where a
  // function is expected.
  const glyph = (name: string) => () => <Icon name={name} size={24} color={R.Colors.navBarIcon} />;
  const back = glyph(R.IconName.ic_back);
  const look = { backgroundColor: R.Colors.navBar, underlineColor: R.Colors.navBarUnderline };
  // The key serves as the caption and as the React key, and the bars appear in the order written
  // here. Props of a state are spread after `look`, so a state may override the common colours.
  const states: { [name: string]: TopViewProps } = {
    title: { title: '店舗一覧' },
    back: { title: '店舗詳細', leftButton: back },
    'more buttons on one side': {
      title: 'ホーム',
      leftButton: { view: glyph(R.IconName.ic_menu), label: 'メニュー' },
      rightButton: [
        { view: glyph(R.IconName.ic_search), label: '検索' },
        { view: glyph(R.IconName.ic_email), label: 'メッセージ' },
      ],
    },
    picture: {
      title: 'ホーム',
      useTitleImage: true,
      imageTitle: R.Images.ic_logo_horizontal,
      leftButton: back,
    },
    'long text': { title: '東京都渋谷区道玄坂二丁目ガーデンテラス店のご案内', leftButton: back },
    collapsing: { title: '折りたたみ', leftButton: back, hideContent, needAnimated: true },
  };
  return (
    <>
      {Object.entries(states).map(([name, props]) => (
        <State key={name} name={name} wide>
          <TopView {...look} {...props} />
        </State>
      ))}
      <State name="collapse" wide>
        <ColoredButton
          title={hideContent ? '開く' : '閉じる'}
          titleColor="white"
          backgroundColor={R.Colors.primary}
          onClicked={() => setHideContent(!hideContent)}
        />
      </State>
    </>
  );
}

export const topBarSection: GallerySection = { name: 'TopBar', Section };
