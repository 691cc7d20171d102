const { withMainApplication } = require('expo/config-plugins');

const start = 'super.onCreate()\n';
const delegate = 'androidx.appcompat.app.AppCompatDelegate';
const stay = `${delegate}.setDefaultNightMode(${delegate}.MODE_NIGHT_NO)\n`;

/**
 * The app is light on a dark phone, too. Expo says so when Android has chosen the colours of its three buttons
 * already: they would be white on a grey bar.
 */
module.exports = config =>
  withMainApplication(config, mod => {
    mod.modResults.contents = mod.modResults.contents.replace(start, `${start}    ${stay}`);
    return mod;
  });
