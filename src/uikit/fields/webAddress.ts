// Each label ends with a dot. Otherwise the pattern would backtrack through a long host again and again.
const HOST = '(?:(?:[a-z\\d]+(?:-+[a-z\\d]+)*\\.)+[a-z]{2,}|\\d{1,3}(?:\\.\\d{1,3}){3})';
const ADDRESS = new RegExp(
  `^https?://${HOST}(?::\\d+)?(?:/[-a-z\\d%_.~+]*)*(?:\\?[-;&a-z\\d%_.~+=]*)?(?:#[-a-z\\d_]*)?$`,
  'i',
);

/** Whether the whole text is the address of a web page. */
export const isWebAddress = (text: string): boolean => ADDRESS.test(text);
