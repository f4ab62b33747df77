const entryRequire = /\n__r\(/;

/**
 * Splits the entry script into three scripts: two halves of its modules, and a short one that starts the application.
 * Browsers compile several scripts in parallel, so the application starts faster. In the source, each module begins on
 * a new line with `__d(`.
 */
function cutEntry(assets) {
  const entry = assets.find(
    ({ type, metadata, source }) => type === "js" && !metadata.isAsync && entryRequire.test(source),
  );
  // A build with source maps is not split, because the maps would no longer match.
  if (!entry || assets.some(({ type }) => type === "map")) return assets;

  const { filename, metadata, source } = entry;
  const end = source.search(entryRequire);
  const middle = source.indexOf("\n__d(", end / 2);
  const halves = [source.slice(0, middle), source.slice(middle, end)].map((modules, index) => ({
    ...entry,
    filename: filename.replace(/[^/]*$/, `modules${index + 1}-$&`),
    source: modules,
    metadata: { ...metadata, modulePaths: [], paths: {} },
  }));
  const requires = [...metadata.requires, ...halves.map((half) => half.filename)];
  const rest = { ...entry, source: source.slice(end), metadata: { ...metadata, requires } };
  return [...assets.filter((asset) => asset !== entry), ...halves, rest];
}

/**
 * Wraps a Metro serializer, and splits the entry script of exported web builds. Builds for phones and for development
 * are not changed.
 */
const cuttingEntry = (serializer) => async (entryPoint, preModules, graph, options) => {
  const result = await serializer(entryPoint, preModules, graph, options);
  if (graph.transformOptions.platform !== "web" || !result.artifacts) return result;
  return { ...result, artifacts: cutEntry(result.artifacts) };
};

module.exports = { cuttingEntry };
