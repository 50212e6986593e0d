/** What members read about bookings: all that costs money or points, or gives them. */
export const bookingTexts = {
  booking_slow: '時間がかかっています。このままお待ちください。',
  booking_unknown: 'もう一度お試しください。2回分にはなりません。',
  booking_not_noted: '空き容量を増やして、もう一度お試しください。',
  booking_open: 'まず、前回と同じ内容でもう一度お試しください。',
  /** A popup tells the outcome, so the page says nothing. */
  booking_in_news: '',

  // Under the name of what was booked
  booking_booked: '{{time}}に完了しています。',
  booking_refused: '{{time}}の分は、完了していません。\nもう一度お試しください。',
  booking_stuck:
    '{{time}}のお手続きが完了したか、確認できませんでした。\n履歴になければ、もう一度お試しください。\n前回の分が、あとから完了することもあります。',
  booking_lost: '{{time}}のお手続きが完了したか、確認できませんでした。\n履歴になければ、もう一度お試しください。',
  booking_question: 'もう一度行いますか？',
  booking_again: 'もう一度行う',

  // The same for what is used up
  use_booked: '{{time}}に使用しました。',
  use_refused: '{{time}}の分は、使われていません。\nもう一度お試しください。',
  use_stuck:
    '{{time}}に使用できたか、確認できませんでした。\n使用済みになっていなければ、もう一度お使いいただけます。\n前回の分が、あとから使用済みになることもあります。',
  use_lost: '{{time}}に使用できたか、確認できませんでした。\n使用済みになっていなければ、もう一度お使いいただけます。',
  use_question: 'もう1回使いますか？',
  use_again: 'もう1回使う',
  coupon_use_advice: 'お会計がまだでしたら、この画面をスタッフにご提示ください。',
  member_card_use_question: 'もう1回使いますか？（残りの回数が1回減ります）',
  point_use_stuck:
    '{{time}}に使用できたか、確認できませんでした。\nポイントが減っていなければ、もう一度お使いいただけます。\n前回の分が、あとから引かれることもあります。',
  point_use_lost:
    '{{time}}に使用できたか、確認できませんでした。\nポイントが減っていなければ、もう一度お使いいただけます。',
  point_use_question: 'もう1回使うと、同じポイント数がさらに引かれます。',

  visit_booked: '{{time}}に記録しました。',
  visit_refused: '{{time}}の分は、記録できませんでした。\nもう一度お試しください。',
  visit_question: '別のご来店として、もう1回記録しますか？',
  visit_again: 'もう1回記録する',

  order_stuck:
    '{{time}}のお申し込みが完了したか、確認できませんでした。\nクーポンもポイントも減っていなければ、もう一度お申し込みいただけます。\n前回の分が、あとから完了することもあります。',
  order_lost:
    '{{time}}のお申し込みが完了したか、確認できませんでした。\nクーポンもポイントも減っていなければ、もう一度お申し込みいただけます。',
  order_question: 'もう1件申し込みますか？',
  order_again: 'もう1件申し込む',

  exchange_booked: '{{time}}に交換しました。',
  exchange_refused:
    '{{time}}の分は、交換できませんでした。ポイントは引かれていません。\nポイント数をご確認のうえ、もう一度お試しください。',
  exchange_stuck:
    '{{time}}に交換できたか、確認できませんでした。\nポイントが減っていなければ、もう一度交換できます。\n前回の分が、あとから交換されることもあります。',
  exchange_lost: '{{time}}に交換できたか、確認できませんでした。\nポイントが減っていなければ、もう一度交換できます。',
  exchange_question: 'もう1回交換すると、同じポイント数がさらに引かれます。',
  exchange_again: 'もう1回交換する',

  draw_booked: '{{time}}に抽選しました。\n当たっていれば、賞品のクーポンが一覧に入っています。',
  draw_refused: '{{time}}の分は、抽選できませんでした。\nもう一度お試しください。',
  draw_stuck:
    '{{time}}に抽選できたか、確認できませんでした。\nクーポンが残っていれば、もう一度抽選できます。\n前回の分が、あとから抽選されることもあります。',
  draw_lost: '{{time}}に抽選できたか、確認できませんでした。\nクーポンが残っていれば、もう一度抽選できます。',
  draw_question: 'もう1回抽選しますか？',
  draw_again: 'もう1回抽選する',

  gift_booked: '{{time}}に贈りました。',
  gift_refused: '{{time}}の分は、贈れませんでした。\nポイントは引かれていません。もう一度お試しください。',
  gift_question: 'もう1回贈りますか？',
  gift_again: 'もう1回贈る',

  thank_you_booked: '{{time}}に送りました。',
  thank_you_refused: '{{time}}の分は、送れませんでした。\nもう一度お試しください。',
  thank_you_lost: '{{time}}の分が届いたか、確認できませんでした。\nもう一度送ると、2通届くことがあります。',

  // Names of bookings
  booking_visit_at: '{{store}}へのご来店',
  booking_points_at: '{{store}}での{{value}}ポイント',
  booking_gift_to: '{{name}}さんへの{{value}}ポイント',
  booking_gift: '{{value}}ポイントの贈りもの',
  booking_order_of: '「{{name}}」のお申し込み',
  booking_thank_you_to: '{{store}}へのサンキュー依頼',
  booking_payment_of: '「{{name}}」のお支払い',

  // Payments on a web page
  payment_advice: 'もう一度支払う必要はありません。',
  payment_unsure: '前回のお支払いを確認中です。今お支払いになると、二重に請求されることがあります。',
  booking_wait: '今は支払わない',
  booking_pay_again: 'それでも支払う',
};
