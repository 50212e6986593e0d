import type { Edition } from '#/app/start/edition';

import { environments } from './environments';
import { resources } from './resources';

export const edition: Edition = { name: 'Pelorin', resources, config: environments };
