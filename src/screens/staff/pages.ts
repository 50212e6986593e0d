import type { PageCode } from '#/app/gate/lazyPage';

export const staffPages: PageCode = {};
