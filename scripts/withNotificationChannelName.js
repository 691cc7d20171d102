const { AndroidConfig, withStringsXml } = require('expo/config-plugins');

const name = { $: { name: 'expo_notifications_fallback_channel_name' }, _: '알림' };

/** Names the channel of the app's notifications in Android's settings. Otherwise it would be "Miscellaneous". */
module.exports = config =>
  withStringsXml(config, mod => {
    mod.modResults = AndroidConfig.Strings.setStringItem([name], mod.modResults);
    return mod;
  });
