/*
 * Describes the home tab as a tree of named blocks, where props configure a block and children
 * nest inside it. From top to bottom it holds the slider, the sign-in prompt, the member's card
 * and the feature buttons. The NOT_LOGIN condition stands on the card's outer container, so the
 * rows inside carry none, but a new block beside the card needs its own. The card's side margin is
 * worked out when this module loads, from 16 by default and 32 for large devices.
 */
import { HiddenWhens, type HomeTabLayout } from '#/resource/homeLayout';
import { R, type AppResources } from '#/resource/registry';

/** Signed-out members only see the slider and the sign-in prompt. The prompt hides itself from signed-in members. */
const home: HomeTabLayout = {
  default: {
    name: 'scroll_layout',
    children: [
      { name: 'slider', props: { aspectRatio: 0.5625 } },
      { name: 'required_login', props: { type: 'without_box' } },
      {
        name: 'vertical',
        hiddenWhens: [HiddenWhens.NOT_LOGIN],
        props: {
          useRefreshControl: false,
          style: {
            flex: 1,
            justifyContent: 'center',
            marginHorizontal: R.Dimens.DeviceSize({ default: 16, large: 32 }),
            marginVertical: 8,
          },
        },
        children: [
          {
            name: 'horizontal',
            props: { style: { flex: 0 } },
            children: [
              { name: 'customer_info', props: { type: 'full' } },
              {
                name: 'vertical',
                props: { useRefreshControl: false, style: { flex: 1, alignItems: 'center' } },
              },
            ],
          },
          {
            name: 'horizontal',
            props: { style: { flex: 0, marginTop: 4 } },
            children: [
              {
                name: 'prefix_point_unit_view',
                props: { type: 'align_vertical_start_with_kanji_unit', title: '来店' },
              },
              {
                name: 'vertical',
                props: { useRefreshControl: false, style: { flex: 1 } },
                children: [
                  { name: 'point_info', props: { isFloatingUnitText: true, type: 'align_vertical_start' } },
                  { name: 'valid_date_text', props: { style: { marginTop: 0 } } },
                ],
              },
            ],
          },
          { name: 'divide_line' },
          {
            name: 'horizontal',
            props: { style: { flex: 0 } },
            children: [
              {
                name: 'vertical',
                props: { useRefreshControl: false, style: { flex: 1, alignItems: 'flex-start' } },
                children: [{ name: 'tier_image', props: { hideRankName: true } }],
              },
              {
                name: 'vertical',
                props: { useRefreshControl: false, style: { flex: 1 } },
                children: [
                  { name: 'current_rank' },
                  { name: 'rank_detail_button', props: { style: { marginVertical: 4 } } },
                  { name: 'rank_full_info' },
                ],
              },
            ],
          },
        ],
      },
      { name: 'feature_buttons', hiddenWhens: [HiddenWhens.NOT_LOGIN] },
    ],
  },
};

/**
 * Puts the home tree beside the smaller layout options. The satisfies check reports unknown keys
 * and wrong values while keeping the exact types written here. The icon test also searches this
 * table at any depth, so an icon named in a block must exist in the icon font or among the images.
 */
export const layout = {
  home,
  splashLogoSize: { width: 200, height: 200 },
  logoInTopViewStyle: { height: 28 },
  useGuildForScanQR: false,
  useDynamicQRScan: true,
  useDefaultTitleForCustomStoreDetail: true,
  cmsSegmentItemStyle: { borderWidth: 1 },
  tipInfoPopupMode: 'text',
  pointLayout: { ShowCustomerName: true, FeatureBottomButton: 'pointExchange', ShowVisitedView: true },
} satisfies AppResources['Layout'];
