/**
 * IDs by which UI tests find views. They are the same in every edition. `R.getString` replaces `$0` and `$1` where the
 * view is drawn.
 */
export const IDs = {
  // Start, sign-in and sign-up
  splashScreen: 'splash_screen',
  skipUpgradeDialogButton: 'btn_dialog_skip_upgrade',
  welcomeView: 'welcome_view',
  signupView: 'sign_up_view',
  signinView: 'sign_in_view',
  confirmView: 'confirm_view',
  facebookButton: 'btn_facebook',
  googleButton: 'btn_google',
  lineButton: 'btn_line',
  startWithEmailButton: 'btn_start_with_email',
  emailTextInput: 'email_text_input',
  passwordTextInput: 'password_text_input',
  emailSignUpButton: 'btn_email_sign_up',
  emailSignInButton: 'btn_email_sign_in',
  alreadyHaveAnAccountButton: 'btn_already_have_an_account',
  forgotPasswordButton: 'btn_forgot_password',
  confirmButton: 'btn_confirm',
  goBackButton: 'btn_go_back',
  nextButton: 'btn_next',

  // Shared buttons and popups
  shareButton: 'btn_share',
  refreshButton: 'btn_refresh',
  warningButton: 'btn_warning',
  warningPopup: 'popup_waring',
  showDotTextButton: 'btn_show_dot_text',

  // Registration
  registerAdditionalNoticed: 'register_additional_noticed',
  webView: 'web_view',
  viewContainerRegister: 'view_container_register',
  ageValidation: 'age_validation',
  fieldTextInput: 'field_text_input_$0',
  fieldText: 'field_text',
  fieldTextError: 'field_text_error',
  zipcodeButton: 'zip_code_button',
  viewContainerPolicy: 'view_container_policy',
  agreeButton: 'agree_button',
  disagreeButton: 'disagree_button',
  genderButton: 'btn_gender_$0',
  validateButton: 'btn_validate',
  registerButton: 'btn_register',
  skipButton: 'btn_skip',
  cancelButton: 'btn_cancel',
  setButton: 'btn_set',
  itemButton: 'btn_item_$0',

  // Point card
  pointHistoryButton: 'btn_point_history',
  pointHistoryListView: 'point_history_list_view',
  pointHistoryEmptyView: 'point_history_empty_view',
  rankDetailButton: 'btn_rank_detail',
  topChartButton: 'btn_top_chart',
  webPageButton: 'btn_web_page',
  informationButton: 'btn_fill_information',
  scanQRCodeButton: 'btn_scan_qr_code',
  showBarCodeButton: 'btn_show_bar_code',
  searchIdButton: 'btn_search_user_id',

  // Finding a member
  searchBarInput: 'search_bar_input',
  searchBarButton: 'search_bar_btn',
  searchUserRow: 'search_user_row_$0',

  // Top bar, PIN and tab bar
  leftTopButton: 'btn_top_left',
  rightTopButton: 'btn_top_right',
  getPinButton: 'btn_get_pin',
  pinButton: 'btn_pin',
  pinTitleTxt: 'pin_title_txt',
  closeButton: 'btn_close',
  tabbarContainer: 'tabbar_container',
  tabbarButton: 'btn_tabbar_$0',

  // Settings and profile
  supportButton: 'btn_support',
  settingMenuList: 'list_setting_menu',
  settingButton: 'btn_setting_$0',
  signoutButton: 'btn_sign_out',
  switchEmailSettingButton: 'btn_switch_email_setting',
  scrollViewProfile: 'scroll_view_profile',
  profileHeaderView: 'profile_header_view',

  // Inbox
  titleTopBar: 'title_top_bar',
  itemMessageWithPosition: 'item_message_with_position_$0',
  senderMessageDetail: 'sender_message_detail',
  detailMessageDateTime: 'detail_message_date_time',
  webViewMessageDetail: 'web_view_message_detail',
  iconSearchView: 'icon_search_view',
  textInputSearchView: 'text_input_search_view',
  clearButtonSearchView: 'btn_clear_search_view',
  inboxSearchingEmptyView: 'inbox_searching_empty_view',
  inboxSectionList: 'inbox_section_list',

  // Stores
  scrollStoreDetailView: 'scroll_store_detail_view',
  listStoreView: 'list_store_view',
  storeLastCheckin: 'store_last_checkin',
  storeItemView: 'store_item_view_$0',
  storeItemRow: 'store_item_row_$0',
  storeDetailFeature: 'store_detail_feature_$0',
  storeItemFavorite: 'store_item_favorite_$0',
  storeItemSection: 'store_item_section_$0',
  storeAreaItem: 'store_area_item_$0',

  // Coupons
  couponButton: 'coupon_btn',
  couponSegment: 'coupon_segment',
  couponSegmentItem: 'coupon_segment_item_$0',
  couponListView: 'coupon_list_view',
  couponListItem: 'coupon_list_item_$0_$1',
  couponItemButton: 'coupon_item_button_$0',
  couponItemDetailView: 'coupon_item_detail_view_$0',
  couponItemDetaiButton: 'coupon_item_detail_button_$0',
  couponRedeemView: 'coupon_redeem_view_$0',
  couponRedeemCloseButton: 'coupon_redeem_close_button_$0',
  couponRedeemButton: 'coupon_redeem_button_$0',

  // Home and campaigns
  rankingButton: 'btn_ranking',
  quarvelButton: 'btn_quarvel',
  bottomButton: 'btn_bottom_$0',
  kidClubButton: 'btn_kid_club',
  campaignEmptyView: 'campaign_empty_view',
  giftRedeemButton: 'gift_redeem_button$0',

  // Rewards and camera
  earnStampButton: 'btn_earn_stamp',
  exchangeGiftButton: 'btn_exchange_gift',
  openPhotoLibraryButton: 'btn_open_photo_library',
  takePhotoButton: 'btn_take_photo',
  swapCameraButton: 'btn_swap_camera',
  saveAndShareButton: 'btn_save_and_share',
  saveOnlyButton: 'btn_save_only',
  rewardListView: 'reward_list',
  ExchangeButton: 'btn_exchange',
  rewardListItem: 'reward_list_item_$0',
  cameraFrameListItem: 'camera_frame_list_item_$0',

  // Drawer and login prompt
  drawerMenuButton: 'btn_drawer_$0',
  scanQRCodeButtonTop: 'btn_scan_qr_code_top',
  requireLoginButton: 'btn_require_login',

  // Member cards
  memberCafeButton: 'btn_member_cafe',
  memberUseSubscribleButton: 'btn_member_use_subscrible',
  memberBarButton: 'btn_member_bar',
  memberCardPromotionTxt: 'member_card_promotion_txt_$0',
  memberCardSubscription: 'member_card_subscription_$0',
  memberCardSubscriptionListItem: 'member_card_subscription_list_item_$0',
  memberCardCategoryItem: 'member_card_category_item_$0',
  memberCardSubscriptionBrandItem: 'member_card_subscription_brand_item_$0',
  useSubscriptionCardButton: 'use_subscription_card_btn',

  // Tips
  deliveryTakeoutButton: 'btn_delivery_takeout',
  tipFriendsButton: 'btn_tip_friends',
  tipButton: 'btn_tip',
  tipUserButton: 'btn_tip_user',
  tipStoreItem: 'tip_store_item_$0',
  tipStaffItem: 'tip_staff_item_$0',
  subscriptionButton: 'btn_subscription',

  // Take-out and delivery
  searchStoreButton: 'btn_search_store_$0',
  deliveryOptionButton: 'btn_delivery_option_btn_$0',
  deliveryAddressItem: 'delivery_address_item_$0',
  deliverySearchAddress: 'delivery_search_address',
  deliveryZipcodeSearchButton: 'delivery_zipcode_search_btn',
  scrollSegmentItem: 'scroll_segment_item_$0',
};
