/** 「お気に入り」 for texts that take more than one line. Its word joiners keep it from being torn apart. */
export const favourite = 'お\u2060気\u2060に\u2060入\u2060り';
