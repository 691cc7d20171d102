const { withMainApplication } = require('expo/config-plugins');

const start = 'super.onCreate()\n';
const delegate = 'androidx.appcompat.app.AppCompatDelegate';
const forceLightTheme = `${delegate}.setDefaultNightMode(${delegate}.MODE_NIGHT_NO)\n`;

/**
 * Keeps the app light if the phone has a dark theme. Expo does that too late: Android has already chosen the colours of
 * its navigation buttons, which would be white on a grey bar.
 */
module.exports = config =>
  withMainApplication(config, mod => {
    mod.modResults.contents = mod.modResults.contents.replace(
      start,
      `${start}    ${forceLightTheme}`,
    );
    return mod;
  });
