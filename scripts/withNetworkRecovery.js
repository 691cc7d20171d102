const { cpSync } = require('node:fs');
const { join } = require('node:path');
const { withDangerousMod, withMainApplication } = require('expo/config-plugins');

const start = 'loadReactNative(this)\n';
const setClient =
  'com.facebook.react.modules.network.OkHttpClientProvider.setOkHttpClientFactory { Network.makeClient() }\n';

/**
 * Lets the Android app reach the server again after a connection has died, and sends no review or comment twice: see
 * Network.java.
 */
module.exports = config => {
  const withClass = withDangerousMod(config, [
    'android',
    mod => {
      const folder = join(mod.modRequest.platformProjectRoot, 'app/src/main/java/kr/nuvico/app');
      cpSync(join(__dirname, 'Network.java'), join(folder, 'Network.java'));
      return mod;
    },
  ]);
  return withMainApplication(withClass, mod => {
    mod.modResults.contents = mod.modResults.contents.replace(start, `${start}    ${setClient}`);
    return mod;
  });
};
