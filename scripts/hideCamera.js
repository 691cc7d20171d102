const { cpSync } = require('node:fs');
const { join } = require('node:path');
const { withDangerousMod, withMainApplication } = require('expo/config-plugins');

const file = 'BlindWebPages.kt';
const packages = 'PackageList(this).packages.apply {\n';

/** No web page in the app looks through an Android phone's camera: see BlindWebPages.kt. */
module.exports = config => {
  const withClass = withDangerousMod(config, [
    'android',
    mod => {
      const folder = join(mod.modRequest.platformProjectRoot, 'app/src/main/java/kr/nuvico/app');
      cpSync(join(__dirname, file), join(folder, file));
      return mod;
    },
  ]);
  return withMainApplication(withClass, mod => {
    // Behind the library's own: the last one counts.
    mod.modResults.contents = mod.modResults.contents.replace(
      packages,
      `${packages}          add(BlindWebPages())\n`,
    );
    return mod;
  });
};
