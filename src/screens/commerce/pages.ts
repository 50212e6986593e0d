import type { PageCode } from '#/app/gate/lazyPage';

export const commercePages: PageCode = {};
