const { withMainActivity } = require('expo/config-plugins');

const start = 'super.onCreate(null)';
const isRestored =
  'savedInstanceState != null || intent.flags and android.content.Intent.FLAG_ACTIVITY_LAUNCHED_FROM_HISTORY != 0';
const clearIntent = `if (${isRestored}) intent = android.content.Intent(this, javaClass)`;

/** Android restores a closed app with the link or push that first started it, which the app has already opened. */
module.exports = config =>
  withMainActivity(config, mod => {
    mod.modResults.contents = mod.modResults.contents.replace(
      start,
      `${clearIntent}\n    ${start}`,
    );
    return mod;
  });
