const { join } = require('node:path');

/** The pages that are rendered behind the logo. */
const firstPages = ['shell/Application.tsx', 'home/HomePage.tsx'].map(path =>
  join(__dirname, '../src', path),
);

/**
 * Expo puts the modules that several pages share into one script, which a browser would load before the app starts. It
 * grows with every feature, so this splits it in two: what the first pages need is loaded while the logo is rendered,
 * and the rest together with the first other page.
 */
module.exports = function withFirstScripts(serialize) {
  return async (entry, preModules, graph, options) => {
    const build = await serialize(entry, preModules, graph, options);
    const find = name => build.artifacts?.find(({ filename }) => filename.includes(name));
    const shared = find('/__common-');
    if (!shared) return build;

    const { createModuleId } = options;
    const paths = shared.metadata.modulePaths.toSorted(
      (one, other) => createModuleId(one) - createModuleId(other),
    );
    const modules = shared.source.split(/^(?=__d\()/m); // in the same order
    const isNeeded = neededBy([...firstPages, ...importedLater(paths, graph)], graph);
    const early = {
      ...shared,
      filename: shared.filename.replace('/__common-', '/__first-'),
      source: modules.filter((_, index) => isNeeded(paths[index])).join(''),
    };
    shared.source = modules.filter((_, index) => !isNeeded(paths[index])).join('');

    const first = [early, find('/Application-'), find('/HomePage-')];
    for (const script of [find('/index-'), ...first]) {
      // Most of the functions are called at once. With this comment, the browser compiles all of them on another thread
      // while it parses the script, instead of each at its first call, for which the user would wait.
      script.source = `//# allFunctionsCalledOnLoad\n${script.source}`;
    }
    const [earlyFile, ...pageFiles] = first.map(({ filename }) => `/${filename}`);
    const loader = {
      type: 'js',
      filename: shared.filename.replace('/__common-', '/__loader-'),
      source: `{
  const early = '${earlyFile}';
  const firstPages = ${JSON.stringify(pageFiles)};
  let load;
  Object.defineProperty(globalThis, '__loadBundleAsync', {
    // Expo sets it when the app starts. Loading these scripts earlier would delay that.
    set: value => {
      load = value;
      for (const href of [early, ...firstPages]) {
        const link = document.createElement('link');
        document.head.append(Object.assign(link, { rel: 'preload', as: 'script', href }));
      }
    },
    // One after the other, because a page counts as ready once its script is loaded.
    get: () => async page => {
      await load(early);
      if (!firstPages.includes(page)) await load('/${shared.filename}');
      await load(page);
    },
  });
}`,
      metadata: { isAsync: false, requires: [] },
    };
    // Asynchronous scripts get no `script` tag in the page.
    early.metadata = shared.metadata = { ...shared.metadata, isAsync: true };
    build.artifacts.unshift(loader, early);
    return build;
  };
};

/** Returns a function that says whether one of the pages needs a module for its first render. */
function neededBy(pages, { dependencies }) {
  const needed = new Set();
  const add = path => {
    if (needed.has(path)) return;
    needed.add(path);
    for (const { absolutePath, data } of dependencies.get(path).dependencies.values()) {
      const isLoadedLater = Boolean(data.data.asyncType);
      if (absolutePath && !isLoadedLater) add(absolutePath);
    }
  };
  for (const page of pages) add(page);
  return path => needed.has(path);
}

/**
 * The shared modules that another module loads with `import()`. Expo assumes that they are already there, and loads no
 * script for them.
 */
function importedLater(paths, { dependencies }) {
  const targets = new Set();
  for (const module of dependencies.values()) {
    for (const { absolutePath, data } of module.dependencies.values()) {
      if (data.data.asyncType) targets.add(absolutePath);
    }
  }
  return paths.filter(path => targets.has(path));
}
