import { links } from './links';
import type { PageAnswer, PageOrder, PageReport, PageRequest } from './pageGateway.types';
import { isUnsafeAddress } from './unsafeAddress';
import type { PageHeaders, WebPageProps } from './webPage.types';

interface Entry {
  url: string;
  /** Sent again when the member comes back to the page. */
  headers?: PageHeaders;
}
interface Load extends Entry {
  /** "anew" clears the history of pages. */
  step: 'forward' | 'same' | 'back' | 'anew';
  form?: string;
  redirects?: number;
}
interface ShownPage extends Entry {
  id: string;
  title: string;
  loading: boolean;
}

const MAX_REDIRECTS = 20;
const originOf = (url: string) => (URL.canParse(url) ? new URL(url).origin : undefined);

/**
 * The pages that one frame shows, one after the other. Every load passes through here, no matter whether the app,
 * the page or a redirect has started it. The frame does not move before the load is allowed.
 */
export class FramedPages {
  private view = crypto.randomUUID();
  private readonly trail: Entry[] = [];
  private shown: ShownPage | undefined;
  private coming: { id: string; load: Load; scripted: boolean } | undefined;
  /** Increases with each load, so that the answer to an older one is dropped. */
  private turn = 0;

  constructor(
    private readonly frame: HTMLIFrameElement,
    private readonly props: () => WebPageProps,
    private readonly failed: (description: string) => void,
  ) {
    window.addEventListener('message', this.hear);
    frame.addEventListener('load', this.frameLoaded);
  }

  close(): void {
    this.turn++;
    window.removeEventListener('message', this.hear);
    this.frame.removeEventListener('load', this.frameLoaded);
  }

  async load(load: Load): Promise<void> {
    const turn = ++this.turn;
    // React may remove the frame at once, as in StrictMode. Then nothing should load.
    await Promise.resolve();
    if (turn !== this.turn) return;
    const { url, headers, form, redirects = 0 } = load;
    const { shouldLoad, userAgent, scriptBeforeLoad, scriptAfterLoad } = this.props();
    if (isUnsafeAddress(url) || shouldLoad?.(url) === false) return;
    if (!/^https?:/i.test(url)) {
      // This fails if no app handles the scheme, as a tap on such a link does on a phone.
      await links.open(url).catch((error: unknown) => console.warn(error));
      return;
    }
    if (load.step === 'anew') this.view = crypto.randomUUID();
    const { view } = this;
    const answer = await this.ask({ url, view, headers, form, userAgent, scriptBeforeLoad, scriptAfterLoad });
    if (turn !== this.turn) return;
    if (answer.kind === 'redirect' && redirects < MAX_REDIRECTS) {
      // Headers may hold credentials. A redirect within the same site keeps them, but another site never gets them.
      const kept = originOf(answer.url) === originOf(url) ? headers : this.props().headersFor?.(answer.url);
      return this.load({ url: answer.url, headers: kept, step: load.step, redirects: redirects + 1 });
    }
    if (answer.kind === 'page') {
      this.coming = { id: answer.id, load, scripted: answer.scripted };
      // `replace` adds no entry to the browser's history, which belongs to the app.
      this.frame.contentWindow?.location.replace(answer.address);
      if (answer.status >= 400) this.props().onErrorPage?.(answer.status);
    } else if (answer.kind !== 'empty') {
      const description = answer.kind === 'error' ? answer.description : 'Too many redirects';
      this.failed(description);
      this.props().onError?.({ description, url });
    }
  }

  run(script: string): void {
    const order: PageOrder = { run: script };
    // A sandboxed frame has no origin that could be named here. Only the page in the frame gets this message.
    this.frame.contentWindow?.postMessage(order, '*');
  }

  goBack(): void {
    const before = this.trail.at(-2);
    if (before) void this.load({ ...before, step: 'back' });
  }

  reload(): void {
    const here = this.trail.at(-1);
    if (here) void this.load({ ...here, step: 'same' });
  }

  private async ask(request: PageRequest): Promise<PageAnswer> {
    try {
      const reply = await fetch('/__wv', { method: 'POST', body: JSON.stringify(request) });
      if (!reply.ok) return { kind: 'error', description: `${reply.status} ${await reply.text()}` };
      return (await reply.json()) as PageAnswer;
    } catch (error) {
      return { kind: 'error', description: String(error) };
    }
  }

  private state() {
    const { url = '', title = '', loading = false } = this.shown ?? {};
    return { url, title, loading, canGoBack: this.trail.length > 1 };
  }

  private started(): void {
    if (!this.coming) return;
    const { id, load } = this.coming;
    const { url, headers, step } = load;
    this.coming = undefined;
    if (step === 'back') this.trail.pop();
    if (step === 'anew') this.trail.length = 0;
    if (step === 'forward' || step === 'anew') this.trail.push({ url, headers });
    else this.trail.splice(-1, 1, { url, headers });
    this.shown = { id, url, headers, title: '', loading: true };
    this.props().onNavigation?.(this.state());
  }

  private loaded(title: string): void {
    if (!this.shown) return;
    Object.assign(this.shown, { title, loading: false });
    this.props().onNavigation?.(this.state());
    this.props().onLoadEnd?.(this.state());
  }

  /** Pictures and similar files do not report by themselves that they have loaded. */
  private readonly frameLoaded = (): void => {
    if (!this.coming || this.coming.scripted) return;
    this.started();
    this.loaded('');
  };

  private readonly hear = ({ source, data }: MessageEvent<PageReport | undefined>): void => {
    if (source !== this.frame.contentWindow || typeof data?.page !== 'string') return;
    if (data.kind === 'start' && data.page === this.coming?.id) return this.started();
    // Ignores late messages from a page that has been left.
    const { shown } = this;
    if (!shown || data.page !== shown.id) return;
    const props = this.props();
    switch (data.kind) {
      case 'loaded':
        return this.loaded(String(data.title));
      case 'address':
        // A page may only report addresses of its own site.
        if (originOf(data.url) !== originOf(shown.url)) return;
        shown.url = data.url;
        this.trail.splice(data.replaces ? -1 : this.trail.length, 1, { url: data.url, headers: shown.headers });
        return props.onNavigation?.(this.state());
      case 'wanted': {
        const { form } = data;
        const headers = props.headersFor?.(String(data.url));
        const step = props.renewsView && headers && !form ? 'anew' : 'forward';
        return void this.load({ url: String(data.url), headers, form, step });
      }
      case 'back':
        return this.goBack();
      case 'message':
        return props.onMessage?.(String(data.text), shown.url);
      case 'height':
        return Number.isFinite(data.height) ? props.onHeight?.(data.height) : undefined;
      case 'scroll':
        return Number.isFinite(data.x + data.y) ? props.onScroll?.({ x: data.x, y: data.y }) : undefined;
    }
  };
}
