const startCall = /\n__r\(/;

/**
 * Browsers compile a script in one go, but several side by side. So what a page loads first comes as two halves
 * of its modules, each of which begins a line, and a last script that starts the application.
 */
function cutEntry(assets) {
  const entry = assets.find(
    ({ type, metadata, source }) => type === "js" && !metadata.isAsync && startCall.test(source),
  );
  // A map would no longer fit.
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

/** @param serializer writes a web build as assets; what it writes for phones or while developing stays as it is */
const cuttingEntry = (serializer) => async (entryPoint, preModules, graph, options) => {
  const result = await serializer(entryPoint, preModules, graph, options);
  if (graph.transformOptions.platform !== "web" || !result.artifacts) return result;
  return { ...result, artifacts: cutEntry(result.artifacts) };
};

module.exports = { cuttingEntry };
