/**
 * Makes content that is wider than its place smaller, such as newsletters of fixed width, and posts its height each
 * time it changes. `post` is the text of a function of one number.
 */
export const measuringScript = (post: string) => `
  function fit() {
    var page = document.documentElement;
    var body = document.body;
    body.style.zoom = 1;
    if (!page.clientWidth || page.scrollWidth <= page.clientWidth) return;
    // The margin at the end is none of the scrolled width.
    body.style.zoom = page.clientWidth / (page.scrollWidth + body.getBoundingClientRect().left);
  }
  fit();
  addEventListener('resize', fit);
  // Each picture may widen the content.
  document.addEventListener('load', fit, true);
  var told;
  function report() {
    var page = document.documentElement;
    // A frame that is not laid out yet, as in an app that is busy, has no height at all, not one of 0.
    if (!page.getClientRects().length) return;
    var height = page.getBoundingClientRect().height;
    if (height !== told) (${post})((told = height));
  }
  new ResizeObserver(report).observe(document.documentElement);
  // An observer sleeps while the frame is out of sight.
  addEventListener('load', report);`;

/**
 * A document around HTML from outside: pictures, styles and fonts come from anywhere, scripts, frames and forms
 * from nowhere. Only a script that carries the nonce runs, and the content cannot know it.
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
  // A refresh written into the content would lead the frame to a page of its own, outside this policy.
  const content = html.replace(/http-equiv/gi, 'data-http-equiv');
  return `<!doctype html><meta charset="utf-8"><meta http-equiv="Content-Security-Policy" content="${policy}">${content}`;
}
