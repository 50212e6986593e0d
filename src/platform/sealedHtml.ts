/**
 * The source of a script that shrinks content if it is too wide, such as newsletters with a fixed width. The script
 * also posts the content's height each time it changes. `post` is the source of a function that takes this height.
 */
export const measuringScript = (post: string) => `
  // While the app is busy, the frame may have no layout yet. It already has its width, but its content has no size.
  function isLaidOut() {
    return document.documentElement.getClientRects().length > 0;
  }
  var fitted;
  function fit() {
    var page = document.documentElement;
    var body = document.body;
    if (!isLaidOut()) return;
    fitted = page.clientWidth;
    body.style.zoom = 1;
    if (!page.clientWidth || page.scrollWidth <= page.clientWidth) return;
    // The scrolled width does not include the margin at the end.
    body.style.zoom = page.clientWidth / (page.scrollWidth + body.getBoundingClientRect().left);
  }
  fit();
  addEventListener('resize', fit);
  // Each picture may widen the content.
  document.addEventListener('load', fit, true);
  var told;
  function report() {
    var page = document.documentElement;
    if (!isLaidOut()) return;
    // The first layout is no resize.
    if (page.clientWidth !== fitted) fit();
    var height = page.getBoundingClientRect().height;
    if (height !== told) (${post})((told = height));
  }
  new ResizeObserver(report).observe(document.documentElement);
  // An observer pauses while the frame is out of sight.
  addEventListener('load', report);`;

/**
 * Puts HTML from outside into a document that allows pictures, styles and fonts from anywhere, but no frames and no
 * forms. A script runs only if it has the nonce, which the content cannot know.
 */
export function sealedHtml(html: string, nonce?: string): string {
  const policy = [
    "default-src 'none'",
    'img-src * data: blob:',
    'media-src * data: blob:',
    "style-src * 'unsafe-inline'",
    'font-src * data:',
    `script-src ${nonce ? `'nonce-${nonce}'` : "'none'"}`,
    "base-uri 'none'",
    "form-action 'none'",
  ].join('; ');
  // Otherwise a `refresh` in the content could lead the frame to another page, which does not have this policy.
  const content = html.replace(/http-equiv/gi, 'data-http-equiv');
  return `<!doctype html><meta charset="utf-8"><meta http-equiv="Content-Security-Policy" content="${policy}">${content}`;
}
