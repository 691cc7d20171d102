const { cpSync } = require('node:fs');
const { join } = require('node:path');
const { withDangerousMod, withMainApplication } = require('expo/config-plugins');

const start = 'loadReactNative(this)\n';
const connect =
  'com.facebook.react.modules.network.OkHttpClientProvider.setOkHttpClientFactory { Network.makeClient() }\n';

/**
 * Lets an Android phone reach the server again where a connection has died, and no review and no comment reach it
 * twice: see Network.java.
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
    mod.modResults.contents = mod.modResults.contents.replace(start, `${start}    ${connect}`);
    return mod;
  });
};
