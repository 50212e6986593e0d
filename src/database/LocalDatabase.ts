import { openEntityFile } from '#/platform/entityFile';

import { EntityDatabase } from './entityDatabase';

/** The app's only database. It is opened at the start, before the first screen and the first dispatch. */
export const LocalDatabase = new EntityDatabase(openEntityFile('member'));
