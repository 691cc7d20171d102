const { withAppBuildGradle } = require('expo/config-plugins');

const resources = 'androidResources {\n';
const unpacked = "noCompress.add('otf')\n";

/**
 * Android reads all fonts before the app shows anything, also when it starts for a push. Packed, each of them would
 * have to be unpacked into the phone's memory first.
 */
module.exports = config =>
  withAppBuildGradle(config, mod => {
    const build = mod.modResults.contents;
    mod.modResults.contents = build.replace(resources, `${resources}        ${unpacked}`);
    return mod;
  });
