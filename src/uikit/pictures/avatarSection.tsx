/*
 * Builds a gallery section that renders the avatar components in fixed states. Section lays out
 * one State per case, and Member gives each avatar a Redux store of its own, so members with
 * different names and photos can stand on one screen. The store holds only the user fields set up
 * here. The camera bar is rendered without such a store.
 */
import { type ReactNode, useState } from 'react';
import { Provider } from 'react-redux';
import { legacy_createStore } from 'redux';

import { R } from '#/resource/registry';
import type { GallerySection } from '#/uikit/gallery/gallerySection';
import { LargeText } from '#/uikit/gallery/LargeText';
import { State } from '#/uikit/gallery/State';

import { Avatar } from './Avatar';
import { AvatarView } from './AvatarView';
import { CameraControlBar } from './CameraControlBar';

/**
 * Props are read only at the first render, because the store is created in a state initializer. A
 * later change of name or photo would not reach the children.
 */
function Member({ name, avatarURI = '', children }: { name?: string; avatarURI?: string; children: ReactNode }) {
  const [store] = useState(() => {
    // Without a name both lists are empty, which makes the state that of a visitor.
    const accounts = name ? [{ customer: { logicalIdStr: '2900123456789' } }] : [];
    const data = name ? [{ displayStyle: 'NAME', value: name }] : [];
    return legacy_createStore(() => ({ user: { accounts, person: { data }, avatarURI } }));
  });
  return <Provider store={store}>{children}</Provider>;
}

const ignore = () => undefined;

/**
 * The four border styles become keys of an object again, so each key serves as React key and as
 * label, such as "border Thin".
 */
function Section() {
  const { Thin, OverallDouble, Single, None } = R.Enums.BORDER_STYLE;
  return (
    <>
      <State name="without photo" wide>
        <Member name="佐藤 花子">
          <AvatarView avatarOnPress={ignore} />
        </Member>
      </State>
      <State name="with photo, fixed" wide>
        <Member name="佐藤 花子" avatarURI="/_media/avatar-1.png">
          <AvatarView avatarOnPress={ignore} />
        </Member>
      </State>
      <State name="nobody, broken photo" wide>
        <Member avatarURI="data:image/png;base64,none">
          <AvatarView />
        </Member>
      </State>
      <State name="longest name, large" wide>
        <Member name="ジャン＝バティスト・アレクサンドル・ド・ラ・フォンテーヌ">
          <LargeText>
            <AvatarView />
          </LargeText>
        </Member>
      </State>
      {Object.entries({ Thin, OverallDouble, Single, None }).map(([name, borderStyle]) => (
        <State key={name} name={`border ${name}`}>
          <Member name="佐藤 花子">
            <AvatarView width={280} height={96} borderStyle={borderStyle} borderColor={R.Colors.light_black} />
          </Member>
        </State>
      ))}
      <State name="photo alone">
        <Member>
          <Avatar onPress={ignore} />
          <Avatar disabled width={64} height={64} source={{ uri: '/_media/avatar-2.png' }} />
        </Member>
      </State>
      <State name="below a camera" wide>
        <CameraControlBar containerStyle={{ width: '100%' }} />
      </State>
    </>
  );
}

export const avatarSection: GallerySection = { name: 'Avatar', Section };
