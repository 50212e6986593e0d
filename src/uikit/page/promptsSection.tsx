/*
 * Gathers the prompts that can take the place of a page's content: sign-in, empty, failed and
 * loading views, and last a text with a link in it. Section wraps each sample in a State, and
 * fixed heights from 88 to 300 show how the prompts fit into more or less room. Nothing here keeps
 * state, and the retry handlers do nothing.
 */
import { View } from 'react-native';

import { R } from '#/resource/registry';
import type { GallerySection } from '#/uikit/gallery/gallerySection';
import { Online } from '#/uikit/gallery/Online';
import { State } from '#/uikit/gallery/State';
import { LoadingView } from '#/uikit/progress/LoadingView';
import { AppText } from '#/uikit/text/AppText';
import { I18nText } from '#/uikit/text/I18nText';

import { EmptyView } from './EmptyView';
import { FailedView } from './FailedView';
import { RequireLoginView } from './RequireLoginView';

/**
 * Styled text without a press handler. Section hands it to I18nText inside a function under the
 * key `id`.
 */
function Link({ text }: { text: string }) {
  return <AppText style={{ color: R.Colors.primary, textDecorationLine: 'underline' }} text={text} />;
}

function Section() {
  const msg = 'ログインすると、ポイントを貯めて\n特典と交換できます。';
  // Shared by the three RequireLoginView samples. A MAX_WIDTH of 390 gives 390 - 24 = 366, and
  // anything from 430 up gives 406. The sample without a box sets containerHeight to undefined
  // after the spread, and only that order drops the 260.
  const prompt = { msg, containerWidth: Math.min(R.Dimens.MAX_WIDTH, 430) - 24, containerHeight: 260 };
  return (
    <>
      <State name="sign in" wide>
        <View style={{ backgroundColor: R.Colors.light_grey, height: 300 }}>
          <RequireLoginView {...prompt} icon={R.IconName.ic_point} />
        </View>
      </State>
      <State name="across a picture" wide>
        <View style={{ backgroundColor: R.Colors.light_brown, height: 240 }}>
          <RequireLoginView {...prompt} transparency subTitle="" />
        </View>
      </State>
      <State name="without a box" wide>
        <View style={{ height: 200 }}>
          <RequireLoginView {...prompt} type="without_box" containerHeight={undefined} />
        </View>
      </State>
      <State name="nothing there" wide>
        <View style={{ height: 200 }}>
          <EmptyView icon={R.IconName.ic_coupon} text="クーポンはありません" />
        </View>
      </State>
      <State name="could not be fetched" wide>
        <View style={{ height: 200 }}>
          <Online>
            <FailedView text={R.I18n.t('error_has_occurred')} onRetry={() => undefined} />
          </Online>
        </View>
      </State>
      <State name="could not be fetched, in a low place" wide>
        <View style={{ height: 88 }}>
          <Online>
            <FailedView isLow text={R.I18n.t('error_has_occurred')} onRetry={() => undefined} />
          </Online>
        </View>
      </State>
      <State name="loading" wide>
        <View style={{ height: 100 }}>
          <LoadingView />
        </View>
      </State>
      <State name="links in a text" wide>
        <I18nText
          text="customer_name_id"
          opts={{ id: () => <Link text="10482-3391" /> }}
          textStyle={{ color: R.Colors.light_black }}
        />
      </State>
    </>
  );
}

/**
 * Section is passed on as a component and not called, so colours and texts are read from R when it
 * renders, not when this module loads.
 */
export const promptsSection: GallerySection = { name: 'Prompts', Section };
