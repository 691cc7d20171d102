/**
 * Moves the start of React Native out of the iOS app delegate by cutting its block, appending the
 * scene delegate's Swift code and naming that class in Info.plist.
 */
const { readFileSync } = require('node:fs');
const { join } = require('node:path');
const { withAppDelegate, withInfoPlist } = require('expo/config-plugins');

/**
 * [^#]* cannot cross another # directive, so the match stays within one #if block.
 */
const start = /#if os\(iOS\)[^#]*startReactNative[^#]*#endif\n\n/;
const configuration = {
  UISceneConfigurationName: 'Default Configuration',
  UISceneDelegateClassName: '$(PRODUCT_MODULE_NAME).SceneDelegate',
};

/** Lets the app start where iOS 27 wants it: see SceneDelegate.swift. Expo 58 does so by itself. */
module.exports = config => {
  const withClass = withAppDelegate(config, mod => {
    const app = mod.modResults.contents;
    const scene = readFileSync(join(__dirname, 'SceneDelegate.swift'), 'utf8');
    // Cutting and appending depend on the same match: without the block, the delegate stays as it
    // is.
    if (start.test(app)) mod.modResults.contents = app.replace(start, '') + scene;
    return mod;
  });
  return withInfoPlist(withClass, mod => {
    mod.modResults.UIApplicationSceneManifest = {
      UIApplicationSupportsMultipleScenes: false,
      UISceneConfigurations: { UIWindowSceneSessionRoleApplication: [configuration] },
    };
    return mod;
  });
};
