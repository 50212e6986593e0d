import { os } from '#/platform/os';
import { R } from '#/resource/registry';

/** Where web views find a font that the app carries. */
function fontFile(name: string): string {
  return os.name === 'android' ? `file:///android_asset/fonts/${name}.ttf` : `${name}.ttf`;
}

/** The head of HTML that the app puts together itself. */
export function getMagicCSS(fontSize = '16px', extraCss = ''): string {
  const font = R.Fonts.regular;
  return `<head>
<meta http-equiv="Content-Type" content="text/html; charset=UTF-8">
<meta name="viewport" content="width=device-width,initial-scale=1,maximum-scale=1,user-scalable=no">
<style>
@font-face { font-family: "${font}"; src: local("${font}"), url("${fontFile(font)}") format("opentype"); }
html, body { font-family: "${font}"; font-size: ${fontSize}; word-wrap: break-word; -webkit-text-size-adjust: none; -webkit-nbsp-mode: space; image-rendering: optimizeSpeed; -webkit-transform: translate3d(0,0,0); -webkit-backface-visibility: hidden; -webkit-perspective: 1000; -webkit-transform-style: flat; ${extraCss} }
pre { white-space: pre-wrap; }
img { display: inline; max-width: 99%; height: auto; }
iframe { display: inline; max-width: 99%; height: auto; }
</style>
</head>`;
}
