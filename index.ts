/*
 * Starts the app with the edition that `#edition` resolves to.
 */
import { startApp } from '#/app/start/startApp';
import { edition } from '#edition';

startApp(edition);
