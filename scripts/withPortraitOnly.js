const { AndroidConfig, withAndroidManifest } = require('expo/config-plugins');

/**
 * The app is made for an upright phone. In half a screen the sheet of the first page would lie below the window,
 * and on tablets and open foldables Android 16 would turn the app with them: each turn starts it anew, with a
 * half-filled form gone. Apps that are built for Android 17 can no longer refuse that.
 */
module.exports = config =>
  withAndroidManifest(config, mod => {
    const activity = AndroidConfig.Manifest.getMainActivityOrThrow(mod.modResults);
    activity.$['android:resizeableActivity'] = 'false';
    activity.property = [
      {
        $: {
          'android:name': 'android.window.PROPERTY_COMPAT_ALLOW_RESTRICTED_RESIZABILITY',
          'android:value': 'true',
        },
      },
    ];
    return mod;
  });
