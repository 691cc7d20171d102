/**
 * Expo gathers what several pages share in one script, which a browser would fetch and read before the
 * app starts. The first screen needs none of it. So the page's tag for it gives way to a tiny script
 * that fetches it with the first page that `import()` asks for.
 */
module.exports = function withLateSharedScript(serialize) {
  return async (...input) => {
    const build = await serialize(...input);
    const shared = build.artifacts?.find(({ filename }) => filename.includes('/__common-'));
    if (!shared) return build;

    shared.metadata.isAsync = true; // such scripts get no tag
    build.artifacts.unshift({
      type: 'js',
      filename: shared.filename.replace('/__common-', '/__fetchCommon-'),
      source: `{
  let load; // Expo sets it when the app starts
  Object.defineProperty(globalThis, '__loadBundleAsync', {
    set: value => (load = value),
    // One after the other: a page that is there counts as ready.
    get: () => page => load('/${shared.filename}').then(() => load(page)),
  });
}`,
      metadata: { isAsync: false, requires: [] },
    });
    return build;
  };
};
