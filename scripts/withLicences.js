/**
 * Copies the licence folder into the Android assets and registers its files as resources of the
 * Xcode project, so that both apps contain them.
 */
const { cpSync, readdirSync } = require('node:fs');
const { join, relative } = require('node:path');
const { IOSConfig, withDangerousMod, withXcodeProject } = require('expo/config-plugins');

const folder = join(__dirname, '../public/licences');

/** Adds the licences of the images and the font to the phone apps, as these licences require. */
module.exports = config => {
  const withAndroid = withDangerousMod(config, [
    'android',
    mod => {
      const assets = join(mod.modRequest.platformProjectRoot, 'app/src/main/assets/licences');
      cpSync(folder, assets, { recursive: true });
      return mod;
    },
  ]);
  return withXcodeProject(withAndroid, mod => {
    // The group has to exist before files are added to it below.
    IOSConfig.XcodeUtils.ensureGroupRecursively(mod.modResults, 'Resources');
    for (const file of readdirSync(folder)) {
      // The path is made relative to the iOS project folder, from which Xcode finds the file in
      // public/licences; nothing is copied here.
      IOSConfig.XcodeUtils.addResourceFileToGroup({
        filepath: relative(mod.modRequest.platformProjectRoot, join(folder, file)),
        groupName: 'Resources',
        project: mod.modResults,
        isBuildFile: true,
      });
    }
    return mod;
  });
};
