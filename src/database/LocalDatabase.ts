import { openEntityFile } from '#/platform/entityFile';

import { EntityDatabase } from './entityDatabase';

/** The app's one database. The start opens it before the first screen and before anything is dispatched. */
export const LocalDatabase = new EntityDatabase(openEntityFile('member'));
