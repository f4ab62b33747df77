const pieces = 2;

/** Modules of a script, each beginning a line, in pieces of about the same size. */
function cutModules(source) {
  const least = source.length / pieces;
  const cuts = [];
  for (let piece = 1; piece < pieces; piece += 1) cuts.push(source.indexOf("\n__d(", least * piece));
  return [0, ...cuts].map((start, index) => source.slice(start, cuts[index]));
}

/**
 * Browsers compile a script in one go, but several side by side. So what a page loads first comes in pieces of
 * modules, and in a last script that starts the application.
 */
function cutEntry(assets) {
  const starts = /\n__r\(/;
  const entry = assets.find(
    ({ type, metadata, source }) => type === "js" && !metadata.isAsync && starts.test(source),
  );
  // A map would no longer fit.
  if (!entry || assets.some(({ type }) => type === "map")) return assets;

  const start = entry.source.search(starts);
  const modules = cutModules(entry.source.slice(0, start)).map((source, index) => ({
    ...entry,
    filename: entry.filename.replace("/index-", `/modules${index + 1}-`),
    source,
    metadata: { ...entry.metadata, modulePaths: [], paths: {} },
  }));
  const requires = [...entry.metadata.requires, ...modules.map(({ filename }) => filename)];
  const rest = { ...entry, source: entry.source.slice(start), metadata: { ...entry.metadata, requires } };
  return [...assets.filter((asset) => asset !== entry), ...modules, rest];
}

/** @param serializer writes a web build as assets; what it writes for phones or while developing stays as it is */
const cuttingEntry = (serializer) => async (entryPoint, preModules, graph, options) => {
  const result = await serializer(entryPoint, preModules, graph, options);
  if (graph.transformOptions.platform !== "web" || !result.artifacts) return result;
  return { ...result, artifacts: cutEntry(result.artifacts) };
};

module.exports = { cuttingEntry };
