/*
 * Holds the Japanese names, point movement labels, error messages and input checks as one flat
 * table. `ja.ts` spreads it first into `ja`, so a table spread after it wins if both define a key.
 * `MessageCatalogue` then finds a text by its key. An error code from outside can go through
 * `isKey` first, which accepts it only if some language in line has a text for it, so a code must
 * be spelt here exactly as it arrives. `mailDomain` is put into its text once, when the module
 * loads.
 */
import { mailDomain } from '#/resource/locales/mailDomain';

/**
 * Each value must be a string, because `lookup` passes over anything else and goes on to English.
 * That is why the texts built from several lines are joined with line breaks: an array left
 * unjoined would never be shown. Placeholders such as `{{email}}` stay in the text until `t` fills
 * them, and without a value the member reads "[missing {{email}}]". The names inside the braces
 * must also occur in the English text of the same key, if there is one; only `{{app_name}}` is
 * exempt. Renaming a key changes `LocaleKey` too, unless English still has the old name.
 */
export const messageTexts = {
  // Names of the app and its edition
  app_name: 'DEFAULT',
  company_name: 'Vantari',
  signature: 'DEFAULT',

  // Point movements. The keys are the names that the platform uses.
  EARN: '獲得: ',
  REDEEM: '使用',
  EXPIRATION: '失効',
  BONUS: 'ボーナス: ',
  GIFT: 'ギフト',
  GRANT: '付与',
  REVOKE: '取消',

  // Messages. The keys are error codes of the platform and of the app's own client.
  UNKNOWN_SESSION: 'セッションの有効期限が切れています。再度ログインを行なってください。',
  VALIDATION_ERROR: '入力内容を見直してください',
  VALIDATION_URL_ERROR: 'URLタイプを入力してください',
  NAME_EXISTS_ERROR: '入力した値が存在しています',
  NOT_PURCHARSED_PACK: '最初にパックを購入してください',
  REJECTED_POSMODE_TRANSACTION: '正しく読み取ることができませんでした。',
  UNKNOWN_POS_MODE: '正しく読み取ることができませんでした。',
  TIMED_OUT: '接続に時間がかかっています。通信環境をお確かめください。',
  SERVICE_TEMPORARILY_UNAVAILABLE: '現在サービスがご利用いただけません。もうしばらく経ってからお試しください。',
  UNAUTHORIZED: '接続エラー（KEYエラー)。',
  BAD_REQUEST: '接続エラー(BAD REQUEST)。もうしばらく経ってからお試しください。',
  UNKNOWN_PLATFORM_CODE: '接続エラー（プラトフォームコード)。',
  UNSPECIFIED_ERROR: 'エラーが発生しました。',
  ERROR: 'エラー',
  EMAIL_ALREADY_EXIST_NO_PASWORD: 'このメールアドレスは既に登録されております。\nパスワードをリセットしますか？',
  PASSWORD_NOT_CORRECT: 'パスワードが正しくありません。再度お試しください。',
  UNKNOWN_EMAIL_ADDRESS: '入力されたメールアドレスは登録されていません。再度お試しください。',
  NEED_CONFIRM_PASSWORD:
    'このメールアドレス({{email}})は既に登録されております。パスワードを入力しご本人様確認をおこなってください。',
  NEED_CONFIRM_CONNECT_EMAIL:
    'メールアドレス取得できません。メールアドレスを入力してから、アカウント登録を完成してください。',
  ACTIVE_EMAIL_GUILD: [
    'パスワード再設定用のメールをお送りしました。',
    'メール内のリンクを開いて、新しいパスワードを設定してください。',
    'メールが届かない場合は、次の点をご確認ください。',
    '・迷惑メールフォルダに振り分けられていないか',
    `・「@${mailDomain}」からのメールを受信できる設定になっているか`,
    '・メールアドレスに入力間違いがないか',
  ].join('\n'),
  POSMODE_TRANSACTION_EXCEEDS_TIMES: 'ご利用可能回数の上限に達しました。',
  DUPLICATE_REQUEST: 'もうしばらく時間を経ってからお試しください。',
  PENDING_REQUEST: 'もうしばらく時間を経ってからお試しください',
  AGING_REQUEST: 'もうしばらく時間を経ってからお試しください！',
  REWARD_REDEEMABLE_BALANCE_NOT_AVAILABLE: 'ポイント数が少ないため、取消できませんでした。',
  QR_TRANSACTION_VALIDATION_ERROR: 'QRトランザクション検証エラー',
  TRANSACTION_POS_MODE_VALIDATION_ERROR: 'ご利用することができませんでした。',
  TRANSACTION_POS_MODE_NOT_FOUND_ERROR: 'ご利用することができませんでした。',
  CONFLICT_SOCIAL_ACCOUNT:
    'このメールアドレスは他のアカウントで使用されています。他のログインアカウントを登録してください。',
  SOCIAL_ACCOUNT_CONFLICT_EMAIL:
    'このメールアドレスは他のアカウントで使用されています。他のログインアカウントを登録してください。',
  PASSWORD_INCORRECT: 'パスワードが正しくありません。再度お試しください。',
  PROVIDER_USER_ID_ALREADY_EXISTS: 'このメールアドレスは既に登録されています。\nログイン画面に移動しますか？',
  EMAIL_ALREADY_EXIST_WITH_PASSWORD: 'このメールアドレスは既に登録されています。\nログイン画面に移動しますか？',
  PASSWORD_NEED_FOR_CONFIRM_CREDENTIALS:
    'このメールアドレス({{email}})は既に登録されております。パスワードを入力しご本人様確認をおこなってください。',
  EMAIL_EXISTS_WITHOUT_CREDENTIALS: 'このメールアドレスは既に登録されております。\nパスワードをリセットしますか？',
  TRACKING_REFUSED: [
    'Facebookでログインするには、トラッキングの許可が必要です。',
    '端末の「設定」＞「プライバシーとセキュリティ」＞「トラッキング」で許可するか、ほかの方法でログインしてください。',
  ].join('\n'),
  SOCIAL_ACCOUNT_NOT_EXISTS: '入力されたメールアドレスは登録されていません。再度お試しください。',
  EMAIL_NOT_REGISTERED_ON_PLATFORM: '入力されたメールアドレスは登録されていません。再度お試しください。',

  // Errors and input checks
  required: '必須登録です。',
  error_has_occurred: 'エラーが発生しました',
  screen_cannot_be_shown: '画面を表示できませんでした。\nお手数ですが、アプリを再起動してください。',
  page_cannot_be_shown: '画面を表示できませんでした。',
  error_no_internet_connection: 'インターネット接続できません',
  error_network_request_failed: 'ネットワーク要求が失敗しました',
  error_no_url: 'URLを取得できません',
  error_invalid_card_serial: 'カード番号が正しくありません。番号をご確認のうえ、もう一度入力してください。',
  error_invalid_email: '正しいメールアドレスを入力ください。',
  error_empty_email: 'メールアドレスを入力ください。',
  error_invalid_password: '半角英数字を6ケタ以上で入力ください。',
  error_empty_password: 'パスワードを入力ください。',
  alert_title_strong_password: 'パスワードは3つのルールを満たしてください',
  alert_length_strong_password: '・8文字以上の半角英数字',
  alert_uppercase_strong_password: '・英字の大文字を含める',
  alert_lowercase_strong_password: '・英字の小文字を含める',
  age_validation: '20歳未満の方は、\n当サービスをご利用いただけません',
  register_zipcode_error: '該当する郵便番号が見つかりませんでした。',
};
