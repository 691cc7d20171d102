const { readFileSync, writeFileSync } = require('node:fs');
const { join } = require('node:path');
const { withDangerousMod } = require('expo/config-plugins');

const script = 'node_modules/expo-modules-jsi/apple/scripts/build-xcframework.sh';

/**
 * Expo 57 runs one of its build steps with "-quiet". Xcode 27 then reports this successful step as a failure "with exit
 * code 0", and the first build of the app stops there. This plugin can go with Expo 58.
 */
module.exports = config =>
  withDangerousMod(config, [
    'ios',
    mod => {
      const file = join(mod.modRequest.projectRoot, script);
      writeFileSync(file, readFileSync(file, 'utf8').replace(/^ *-quiet \\\n/m, ''));
      return mod;
    },
  ]);
