const startCall = /\n__r\(/;

/**
 * Splits the entry script into two halves of its modules and a short script that starts the application. Browsers
 * compile several scripts in parallel, but a single one only as a whole. Each module starts on a line of its own.
 */
function cutEntry(assets) {
  const entry = assets.find(
    ({ type, metadata, source }) => type === "js" && !metadata.isAsync && startCall.test(source),
  );
  // Leaves builds with source maps as they are: the maps would no longer match.
  if (!entry || assets.some(({ type }) => type === "map")) return assets;

  const { filename, metadata, source } = entry;
  const end = source.search(startCall);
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

/** Wraps a Metro serializer. Changes exported web builds only, not those for phones or for development. */
const cuttingEntry = (serializer) => async (entryPoint, preModules, graph, options) => {
  const result = await serializer(entryPoint, preModules, graph, options);
  if (graph.transformOptions.platform !== "web" || !result.artifacts) return result;
  return { ...result, artifacts: cutEntry(result.artifacts) };
};

module.exports = { cuttingEntry };
