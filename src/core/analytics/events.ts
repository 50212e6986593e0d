type Url = { url: string };

/**
 * Every event that the app reports, with its parameters. None carries a name, an e-mail address or a
 * credential: the analytics service must not receive personal data.
 */
export type AnalyticsEvents = {
  phone_call: { phoneNumber: string };
  signUp_email: undefined;
  signIn_email: undefined;
  verify_email: undefined;
  forgot_password: undefined;
  login_facebook: undefined;
  login_google: undefined;
  login_line: undefined;
  login_apple: undefined;
  logged_out: undefined;
  account_already_exists: undefined;
  force_logout: { id: string };
  open_edit_profile: undefined;
  delete_message: { messageId: string };
  show_bonus_point: undefined;
  search_message: undefined;
  open_online_shop: Url;
  show_pin_view: undefined;
  open_coupon_history: undefined;
  show_coupon_redeem_view: undefined;
  show_coupon_qr_redeem_view: undefined;
  use_coupon: undefined;
  lottery_won_coupon_not_found: { wonCouponId: string };
  open_appointment_website: Url;
  open_delivery_website: Url;
  open_maps_app_gbp: { gbpMapLink: string };
  open_maps_app: Url;
  register_success: undefined;
  register_back_to_signin: undefined;
  verify_back_to_signin: undefined;
};

/** Pages opened from a menu or a store: "open_" followed by the key or title of the pressed item. */
export type PageEvent = `open_${string}`;
export type PageEventParameters = Url;
