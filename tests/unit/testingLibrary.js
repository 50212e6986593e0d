/**
 * Passes on React Testing Library with its async waits, such as `waitFor`, allowed ten seconds.
 */
const library = require('@testing-library/react/dist/index');

library.configure({ asyncUtilTimeout: 10_000 });
module.exports = library;
