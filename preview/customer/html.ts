/** Finished HTML. All other text still has to be escaped. */
export class Html {
  /**
   * Escapes nothing. Whoever calls this directly must pass finished markup; `html` does the
   * escaping for its values.
   */
  constructor(readonly text: string) {}
}

const ESCAPES: { [character: string]: string } = {
  '&': '&amp;',
  '<': '&lt;',
  '>': '&gt;',
  '"': '&quot;',
  "'": '&#39;',
};

/**
 * Turns one value of a template into text. Lists are written entry by entry without commas, and
 * each entry is escaped by the same rules.
 */
function write(value: unknown): string {
  if (value instanceof Html) return value.text;
  if (Array.isArray(value)) return value.map(write).join('');
  // Lets templates use `condition && html`: a false condition leaves no trace. The number 0 is not
  // in this list and is written as "0".
  if (value === undefined || value === null || value === false) return '';
  // One pass over the text, so the & of a new entity is not escaped again: "a<b" becomes "a&lt;b".
  return String(value).replace(/[&<>"']/g, (character) => ESCAPES[character] ?? character);
}

/** html`<p>${text}</p>` escapes the values in it, except values that are `Html` themselves. */
export function html(parts: TemplateStringsArray, ...values: unknown[]): Html {
  // A template has one more part than values. After the last part, `values[index]` is undefined
  // and `write` adds nothing.
  return new Html(parts.map((part, index) => part + write(values[index])).join(''));
}

/** A value as a JavaScript literal. A closing tag in the value cannot end the script element. */
export const scriptValue = (value: unknown): Html => new Html(JSON.stringify(value).replace(/</g, '\\u003c'));

/**
 * Contains quotes around font names. `writePage` must insert it as `Html`, because browsers do not
 * decode entities inside a style element.
 */
const STYLE = `
*{box-sizing:border-box}body{margin:0;font:16px/1.7 -apple-system,"Hiragino Sans","Noto Sans JP",sans-serif;
color:#3a2a22;background:#fdf8f3}main{max-width:560px;margin:0 auto;padding:20px 16px 40px}
h1{font-size:22px;line-height:1.4;margin:0 0 16px;color:#8f0d0a}h2{font-size:17px;margin:28px 0 8px}
img{max-width:100%;border-radius:12px;display:block}a{color:#bf0200}p{margin:0 0 12px}
.card{background:#fff;border-radius:14px;padding:16px;margin:0 0 12px;box-shadow:0 1px 4px #5b46361f}
.row{display:flex;gap:12px;align-items:center}.row img{width:84px;height:84px;object-fit:cover}.row>div{flex:1}.card p:last-child{margin:0}
label{display:block;margin:0 0 14px;font-size:14px;color:#6b5547}label span{display:block;margin-bottom:4px}
input,select,textarea{width:100%;min-height:46px;padding:10px 12px;font:inherit;color:#3a2a22;background:#fff;
border:1px solid #d9c7b8;border-radius:10px}input[type=radio]{width:22px;min-height:22px;vertical-align:middle}
button,.button{display:block;width:100%;min-height:48px;margin:12px 0 0;padding:11px;font:inherit;font-weight:700;
text-align:center;text-decoration:none;color:#fff;background:#bf0200;border:0;border-radius:24px}
.quiet{color:#bf0200;background:#fff;border:1px solid #bf0200}.error{color:#fff;background:#8f0d0a}
.price{font-weight:700;color:#bf0200}small,.small{font-size:13px;color:#7c685a}
details{margin-top:32px;font-size:13px;color:#7c685a}dl{display:grid;grid-template-columns:auto 1fr;gap:4px 12px;
overflow-wrap:anywhere}dd{margin:0}`;

/** One page of the site. `received` shows developers what the app sent. */
export function writePage(title: string, body: Html, received: [string, string][]): string {
  // Without received values this is false, and the page has no details at all.
  const details =
    received.length > 0 &&
    html`<details>
      <summary>アプリから受け取った情報</summary>
      <dl>
        ${received.map(
          ([name, value]) =>
            html`<dt>${name}</dt>
              <dd>${value}</dd>`,
        )}
      </dl>
    </details>`;
  // The title is plain text and gets escaped; the body is already `Html` and goes in as it is.
  return html`<!doctype html>
    <html lang="ja">
      <head>
        <meta charset="utf-8" />
        <meta name="viewport" content="width=device-width,initial-scale=1" />
        <title>${title}</title>
        <style>
          ${new Html(STYLE)}
        </style>
      </head>
      <body>
        <main>
          <h1>${title}</h1>
          ${body}${details}
        </main>
      </body>
    </html>`.text;
}
