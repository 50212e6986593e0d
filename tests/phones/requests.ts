/*
 * Offers a request class and a response class that work through Node's own fetch. A request is
 * constructed with its response, start puts the fetched answer into it, and the getters and
 * readers of the response draw on that answer.
 */
import type { Engine, Value } from './engine';

/** The native side of Expo's requests. They go to this run's server instead of the one in the bundle. */
export function requestClasses(engine: Engine, origin: string): Value {
  const toBytes = (buffer: ArrayBuffer) => engine.global.Uint8Array.from(new Uint8Array(buffer));

  class NativeResponse {
    answer?: Response;
    get _rawHeaders() {
      return [...(this.answer?.headers ?? [])];
    }
    get status() {
      // Stays at -1 until start has its answer.
      return this.answer?.status ?? -1;
    }
    get url() {
      return this.answer?.url ?? '';
    }
    readonly statusText = '';
    readonly redirected = false;
    readonly bodyUsed = false;
    text() {
      return engine.hold(this.answer!.text());
    }
    async startStreaming() {
      return toBytes(await engine.hold(this.answer!.arrayBuffer()));
    }
    async arrayBuffer() {
      // Uint8Array.from allocates a buffer of exactly the body's length, so the whole buffer can
      // be handed out without stray bytes.
      return (await this.startStreaming()).buffer;
    }
    addListener() {}
  }
  class NativeRequest {
    readonly response: NativeResponse;
    constructor(response: NativeResponse) {
      this.response = response;
    }
    async start(url: string, init: RequestInit, body: Uint8Array | null) {
      const request = { ...init, credentials: undefined, body: body && Buffer.from(body) };
      this.response.answer = await engine.hold(
        fetch(url.replace(process.env.EXPO_PUBLIC_PREVIEW_ORIGIN!, origin), request),
      );
    }
    cancel() {}
  }
  return { NativeRequest, NativeResponse };
}
