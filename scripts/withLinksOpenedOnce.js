const { withMainActivity } = require('expo/config-plugins');

const start = 'super.onCreate(null)';
const isBack =
  'savedInstanceState != null || intent.flags and android.content.Intent.FLAG_ACTIVITY_LAUNCHED_FROM_HISTORY != 0';
const forget = `if (${isBack}) intent = android.content.Intent(this, javaClass)`;

/** Android brings a closed app back with the link or push that first started it. That one has been read. */
module.exports = config =>
  withMainActivity(config, mod => {
    mod.modResults.contents = mod.modResults.contents.replace(start, `${forget}\n    ${start}`);
    return mod;
  });
