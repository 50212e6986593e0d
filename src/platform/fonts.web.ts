import { type AddFont } from './fonts.types';

/**
 * Japanese system fonts, regular and bold. They show the text until the app's own font has arrived. Without them,
 * the browser would use a font with serifs.
 */
const systemFaces = {
  regular: [
    'NotoSansCJKjp-Regular',
    'HiraginoSans-W3',
    'YuGothic-Medium',
    'Meiryo',
    'Roboto',
    'Arial',
    'Liberation Sans',
  ],
  bold: [
    'NotoSansCJKjp-Bold',
    'HiraginoSans-W6',
    'YuGothic-Bold',
    'Meiryo-Bold',
    'Roboto Bold',
    'Arial Bold',
    'Liberation Sans Bold',
  ],
};

/** Resolves when the app has surely started, because decoding fonts of 5 MB would delay the start. */
const appAtRest = () =>
  new Promise<void>((resolve) => {
    const soon = () => setTimeout(resolve, 5000);
    if (document.readyState === 'complete') soon();
    else window.addEventListener('load', soon, { once: true });
  });

/** Late fonts load one after the other, so that the app's own requests do not have to wait. */
let queue: Promise<unknown> | undefined;

/** Browsers draw text at once, so there is nothing to wait for here. */
export const addFont: AddFont = ({ family, file, pictograms, late }) => {
  if (typeof FontFace === 'undefined') return undefined;
  // In a browser build, `file` is the font's address.
  const source = `url(${JSON.stringify(String(file))})`;
  if (pictograms) {
    document.fonts.add(new FontFace(family, source, { display: 'block' }));
    return undefined;
  }
  const names = /regular/i.test(family) ? systemFaces.regular : systemFaces.bold;
  const standIn = new FontFace(family, names.map((name) => `local(${JSON.stringify(name)})`).join(', '));
  document.fonts.add(standIn);
  const swap = async () => {
    try {
      document.fonts.add(await new FontFace(family, source).load());
      document.fonts.delete(standIn);
      // Texts that shrink to fit must measure again. Browsers only report fonts that they load for a text themselves.
      document.fonts.dispatchEvent(new Event('loadingdone'));
    } catch (error) {
      console.warn(`The font ${family} did not load`, error);
    }
  };
  if (late) queue = (queue ?? appAtRest()).then(swap);
  else void swap();
  return undefined;
};
