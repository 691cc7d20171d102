const { AndroidConfig, withAndroidManifest } = require('expo/config-plugins');

/**
 * The app only supports phones in portrait orientation. In split screen, the sheet of the first page would be below the
 * window. On tablets and open foldables, Android 16 would rotate the app: each rotation restarts it, and a half-filled
 * form is lost. Apps that target Android 17 can no longer prevent that.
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
