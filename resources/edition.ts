/*
 * Joins the name, resource pack and PELORIN environments into the app's Edition object.
 */
import type { Edition } from '#/app/start/edition';
import { environmentsFor } from '#/resource/environments';

import { name } from './phone.json';
import { resources } from './resources';

export const edition: Edition = { name, resources, config: environmentsFor('PELORIN') };
