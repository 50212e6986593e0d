import { os } from '#/platform/os';
import { R } from '#/resource/registry';

/** Where web views find the app's own fonts. A browser can only use fonts that are installed under this name. */
const fontFile = {
  ios: (name: string) => `, url("${name}.ttf") format("opentype")`,
  android: (name: string) => `, url("file:///android_asset/fonts/${name}.ttf") format("opentype")`,
  web: () => '',
};

/** The `<head>` of HTML pages that the app builds itself. */
export function getMagicCSS(fontSize = '16px', extraCss = ''): string {
  const font = R.Fonts.regular;
  // `sans-serif` is set because the default font of web views has serifs.
  return `<head>
<meta http-equiv="Content-Type" content="text/html; charset=UTF-8">
<meta name="viewport" content="width=device-width,initial-scale=1,maximum-scale=1,user-scalable=no">
<style>
@font-face { font-family: "${font}"; src: local("${font}")${fontFile[os.name](font)}; }
html, body { font-family: "${font}", sans-serif; font-size: ${fontSize}; word-wrap: break-word; -webkit-text-size-adjust: none; -webkit-nbsp-mode: space; image-rendering: optimizeSpeed; -webkit-transform: translate3d(0,0,0); -webkit-backface-visibility: hidden; -webkit-perspective: 1000; -webkit-transform-style: flat; ${extraCss} }
pre { white-space: pre-wrap; }
img { display: inline; max-width: 99%; height: auto; }
iframe { display: inline; max-width: 99%; height: auto; }
</style>
</head>`;
}
