import { edition } from '#edition';

import { startApp } from '#/app/start/startApp';

startApp(edition);
