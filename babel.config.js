/** Jest runs modules that cannot be loaded on demand, so its tests require what the bundler imports. */
const requireOnDemand = ({ template }) => ({
  visitor: {
    Import({ parentPath }) {
      const module = parentPath.node.arguments[0];
      parentPath.replaceWith(template.expression.ast`Promise.resolve().then(() => require(${module}))`);
    },
  },
});

module.exports = (api) => {
  api.cache(true);
  return { presets: ["babel-preset-expo"], env: { test: { plugins: [requireOnDemand] } } };
};
