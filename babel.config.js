// The React Compiler is off, because it would cache values of the resource tables. These change at run time, and
// components read them while drawing.
module.exports = (api) => {
  api.cache(true);
  return { presets: [['babel-preset-expo', { 'react-compiler': false }]] };
};
