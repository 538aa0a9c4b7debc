module.exports = (api) => {
  const forTests = api.env('test');
  return {
    presets: ['babel-preset-expo'],
    // Metro turns the compiler on by itself (see `experiments` in app.config.ts); Jest has to be told.
    plugins: forTests ? [['babel-plugin-react-compiler', {}]] : [],
  };
};
