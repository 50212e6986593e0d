import type { PageCode } from '#/app/gate/lazyPage';

export const developerPages: PageCode = {};
