const { AndroidConfig, withStringsXml } = require('expo/config-plugins');

const name = { $: { name: 'expo_notifications_fallback_channel_name' }, _: '알림' };

/** Android's settings name the kinds of notifications. Those of the app would be "Miscellaneous" there. */
module.exports = config =>
  withStringsXml(config, mod => {
    mod.modResults = AndroidConfig.Strings.setStringItem([name], mod.modResults);
    return mod;
  });
