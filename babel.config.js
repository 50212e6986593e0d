// Resources are tables that change at run time and are read while drawing, so the React Compiler,
// which would remember what they held, stays off.
module.exports = (api) => {
  api.cache(true);
  return { presets: [['babel-preset-expo', { 'react-compiler': false }]] };
};
