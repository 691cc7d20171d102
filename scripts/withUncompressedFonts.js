const { withAppBuildGradle } = require('expo/config-plugins');

const resources = 'androidResources {\n';
const noCompression = "noCompress.add('otf')\n";

/**
 * Android reads all fonts before the app shows anything, even when it starts for a push. If they were compressed, each
 * of them would have to be decompressed into the phone's memory first.
 */
module.exports = config =>
  withAppBuildGradle(config, mod => {
    const build = mod.modResults.contents;
    mod.modResults.contents = build.replace(resources, `${resources}        ${noCompression}`);
    return mod;
  });
