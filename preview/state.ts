import type { ApiResponse } from '#/core/api/types/response';

import type { PlatformData } from './data';
import type { UploadedFile } from './http';
import { mergePatch } from './json';
import { createSeed } from './seed/seed';

export interface ReceivedRequest {
  method: string;
  path: string;
  query: { [name: string]: string };
  headers: { [name: string]: string | string[] | undefined };
  body: unknown;
  /** 0 until the request is answered, and after a cut connection. */
  status: number;
  at: string;
}

/** A planned fault: how to answer the next matching requests. */
export interface Fault {
  method?: string;
  path: string;
  times: number;
  status?: number;
  body?: unknown;
  delay?: number;
  /** true: the work is done, but the answer is lost. 'request': the request is lost, so nothing is done. */
  drop?: boolean | 'request';
  /** The work is done before the error is sent. */
  works?: boolean;
}

export interface Answer {
  status: number;
  body: ApiResponse;
}

/** All data of one running preview server. It is only in memory. */
export class PreviewState {
  data: PlatformData = createSeed(Date.now());
  requests: ReceivedRequest[] = [];
  faults: Fault[] = [];
  remoteValues: { [key: string]: string } = {};
  uploads = new Map<string, UploadedFile>();
  /** The first answer to each request id. A repeated request gets the same answer and is not booked again. */
  answers = new Map<string, Answer>();

  reset(): void {
    this.data = createSeed(Date.now());
    this.requests = [];
    this.faults = [];
    this.remoteValues = {};
    this.uploads.clear();
    this.answers.clear();
  }

  patch(patch: unknown): void {
    // Tests can write anything. A wrong shape shows up in the result of the test.
    this.data = mergePatch(this.data, patch) as PlatformData;
  }

  /** Returns the first fault that matches, and counts it down. */
  takeFault(method: string, path: string): Fault | undefined {
    // Tests may name an operation as the app's client does, without "/server".
    const names = [path, path.replace(/^\/server(?=\/)/, '')];
    const index = this.faults.findIndex(
      (fault) => names.some((name) => name.startsWith(fault.path)) && (!fault.method || fault.method === method),
    );
    const fault = this.faults[index];
    if (fault && --fault.times <= 0) this.faults.splice(index, 1);
    return fault;
  }
}
