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
  /** 0 while it is unanswered, and when the connection was cut. */
  status: number;
  at: string;
}

/** How the next matching requests are answered instead. */
export interface Fault {
  method?: string;
  path: string;
  times: number;
  status?: number;
  body?: unknown;
  delay?: number;
  /** true: the work is done and its answer lost; 'request': the request is lost on its way here. */
  drop?: boolean | 'request';
  /** The work is done all the same: the server fails only when it answers. */
  works?: boolean;
}

export interface Answer {
  status: number;
  body: ApiResponse;
}

/** Everything that one running preview server knows; in memory only. */
export class PreviewState {
  data: PlatformData = createSeed(Date.now());
  requests: ReceivedRequest[] = [];
  faults: Fault[] = [];
  remoteValues: { [key: string]: string } = {};
  uploads = new Map<string, UploadedFile>();
  /** First answers of requests that carried an id: a repeat gets the same one and is not booked again. */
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
    // Tests write what they need; a wrong shape shows in their own result.
    this.data = mergePatch(this.data, patch) as PlatformData;
  }

  /** Takes the first fault that fits and counts it down. */
  takeFault(method: string, path: string): Fault | undefined {
    // An operation may be named as the app's client names it, without the platform's own place.
    const names = [path, path.replace(/^\/server(?=\/)/, '')];
    const index = this.faults.findIndex(
      (fault) => names.some((name) => name.startsWith(fault.path)) && (!fault.method || fault.method === method),
    );
    const fault = this.faults[index];
    if (fault && --fault.times <= 0) this.faults.splice(index, 1);
    return fault;
  }
}
