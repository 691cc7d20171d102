/**
 * Copies SentOnce.java into the generated Android project and inserts a call to SentOnce.watch
 * into the main application, which compiles only with that class in place.
 */
const { cpSync } = require('node:fs');
const { join } = require('node:path');
const { withDangerousMod, withMainApplication } = require('expo/config-plugins');

const start = 'loadReactNative(this)\n';
const watch =
  'com.facebook.react.modules.network.NetworkingModule.setCustomClientBuilder { SentOnce.watch(it) }\n';

/** Lets no review and no comment reach the server twice from an Android phone: see SentOnce.java. */
module.exports = config => {
  const withClass = withDangerousMod(config, [
    'android',
    mod => {
      const folder = join(mod.modRequest.platformProjectRoot, 'app/src/main/java/kr/nuvico/app');
      cpSync(join(__dirname, 'SentOnce.java'), join(folder, 'SentOnce.java'));
      return mod;
    },
  ]);
  return withMainApplication(withClass, mod => {
    // The call goes right after the first loadReactNative(this) line; if that exact text is
    // absent, replace returns the contents unchanged.
    mod.modResults.contents = mod.modResults.contents.replace(start, `${start}    ${watch}`);
    return mod;
  });
};
