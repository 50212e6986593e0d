import { MessageCatalogue } from '#/resource/locales/messageCatalogue';

/** The app's one catalogue. The edition names its locale, and loading it points the catalogue at the texts. */
export const I18n = new MessageCatalogue();
// Makes a forgotten text stand out on the screen.
I18n.missingTranslationPrefix = '⚠️ ';
