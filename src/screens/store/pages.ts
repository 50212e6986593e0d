import type { PageCode } from '#/app/gate/lazyPage';

export const storePages: PageCode = {};
