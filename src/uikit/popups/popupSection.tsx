/*
 * Provides the gallery's examples of popups, the toast, the banner and an HTML body. The popups
 * are data: each config in `popups` gets its own button, which passes it to `Popup.show`. The
 * section mounts `Popup` and `Toast` itself, because calls such as `Popup.show` act on a mounted
 * instance. The banner is driven through a ref instead.
 */
import { useRef } from 'react';
import { View } from 'react-native';

import type { PopupConfig } from '#/core/handles/popup';
import { R } from '#/resource/registry';
import { ColoredButton } from '#/uikit/buttons/ColoredButton';
import type { GallerySection } from '#/uikit/gallery/gallerySection';
import { State } from '#/uikit/gallery/State';
import { WebViewAutosize } from '#/uikit/layout/WebViewAutosize';

import { NinjaView, type NinjaViewHandle } from './NinjaView';
import { Popup } from './Popup';
import { Toast } from './Toast';

/**
 * Repeated 20 times to outgrow the alert, so that its texts have to scroll while the option stays
 * in view.
 */
const LONG_TEXT = 'ご利用の環境では位置情報を取得できませんでした。端末の設定をご確認ください。'.repeat(20);
/**
 * Used in the message card and again in a bare web view, so the same HTML can be compared in both.
 * It has a heading, a link and a list.
 */
const MAIL = `<h2 style="color:#BF0200">夏の焼肉フェア</h2><p>いつもご来店ありがとうございます。
<a href="https://example.com/fair">詳しくはこちら</a></p><ul><li>特選カルビ</li><li>冷麺</li></ul>`;

/**
 * Each key names the example and is part of its button's label, so it must be unique. In
 * `question`, the second option has `showloading` but no `onPress`, so after a press the spinner
 * stays until something hides the popup. In `with a title`, the label of 11 letters is over the
 * limit of 9 and stacks the options.
 */
const popups: { [name: string]: PopupConfig } = {
  question: {
    message: 'ログアウトしますか？',
    options: [
      { text: 'いいえ', style: 'cancel' },
      { text: 'はい', showloading: true },
    ],
  },
  'with a title': {
    title: 'アップデートのお知らせ',
    message: '新しいバージョンがあります。',
    options: [{ text: 'スキップ', style: 'cancel' }, { text: 'ストアを開いて更新する' }],
  },
  'long text': { title: '位置情報', message: LONG_TEXT, options: [{ text: '閉じる' }] },
  message: {
    type: 'web',
    backdropEnabled: true,
    message: {
      fromId: '',
      subject: '夏の焼肉フェア開催のお知らせ',
      receivedTime: 1790000000,
      mailContent: MAIL,
    },
  },
};

function Section() {
  // Belongs to the banner with a button alone. The toast has its own ref inside `Toast`, so
  // showing one does not affect the other.
  const banner = useRef<NinjaViewHandle>(null);
  const look = { titleColor: 'white', backgroundColor: R.Colors.primary };
  return (
    <>
      <Popup />
      {Object.entries(popups).map(([name, config]) => (
        <State key={name} name={name}>
          <ColoredButton {...look} title="開く" label={`${name} 開く`} onClicked={() => Popup.show(config)} />
        </State>
      ))}
      <State name="toast" wide>
        <View style={{ height: 120, overflow: 'hidden' }}>
          <ColoredButton
            {...look}
            title="表示する"
            label="toast 表示する"
            onClicked={() => Toast.tell('error_no_internet_connection')}
          />
          <Toast />
        </View>
      </State>
      <State name="banner with a button" wide>
        <View style={{ height: 120, overflow: 'hidden' }}>
          <ColoredButton
            {...look}
            title="表示する"
            label="banner 表示する"
            onClicked={() => banner.current?.summon(false, R.I18n.t('error_no_internet_connection'))}
          />
          <NinjaView
            ref={banner}
            backgroundColor={R.Colors.bottomAlert}
            rightButtonTitle={R.I18n.t('btn_reconnect')}
            onRightButtonPress={() => undefined}
          />
        </View>
      </State>
      <State name="HTML" wide>
        <WebViewAutosize htmlString={MAIL} defaultHeight={16} fontSize={14} animated={false} scrollEnabled={false} />
      </State>
    </>
  );
}

export const popupSection: GallerySection = { name: 'Popup', Section };
