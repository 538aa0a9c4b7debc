const { withAndroidStyles } = require('expo/config-plugins');

/**
 * The app is drawn in light colours only. With a theme that follows the system, dark mode would turn every
 * text without a colour of its own white on white.
 */
module.exports = (config) =>
  withAndroidStyles(config, (mod) => {
    const theme = mod.modResults.resources.style.find(({ $ }) => $.name === 'AppTheme');
    theme.$.parent = 'Theme.AppCompat.Light.NoActionBar';
    return mod;
  });
