/**
 * Moves the start of React Native from the iOS app delegate to a scene delegate, by editing the
 * Swift source and declaring the scene in Info.plist.
 */
const { readFileSync } = require('node:fs');
const { join } = require('node:path');
const { withAppDelegate, withInfoPlist } = require('expo/config-plugins');

const start = /#if os\(iOS\)[^#]*startReactNative[^#]*#endif\n\n/;
const base = 'AppDelegate: ExpoAppDelegate';
const configuration = {
  UISceneConfigurationName: 'Default Configuration',
  UISceneDelegateClassName: '$(PRODUCT_MODULE_NAME).SceneDelegate',
};

/** Starts the app in a scene, as iOS 27 requires: see SceneDelegate.swift. */
module.exports = config => {
  const withClass = withAppDelegate(config, mod => {
    const app = mod.modResults.contents;
    const scene = readFileSync(join(__dirname, 'SceneDelegate.swift'), 'utf8');
    // All edits of the Swift file depend on this match, so a delegate without the block is left
    // alone.
    if (start.test(app)) {
      // The class declaration becomes "AppDelegate: ExpoAppDelegate,
      // ExpoReactNativeFactoryProvider", and the scene delegate's code follows at the end of the
      // same file.
      const shared = app
        .replace(start, '')
        .replace(base, `${base}, ExpoReactNativeFactoryProvider`);
      mod.modResults.contents = shared + scene;
    }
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
