/** Jest runs modules that cannot be loaded on demand, so its tests require what the bundler imports. */
const requireOnDemand = ({ template }) => ({
  visitor: {
    Import({ parentPath }) {
      const module = parentPath.node.arguments[0];
      parentPath.replaceWith(template.expression.ast`Promise.resolve().then(() => require(${module}))`);
    },
  },
});

const isText = (element) =>
  ["Text", "TextInput"].some((name) => element.get("name").referencesImport("react-native", name));

/**
 * Texts grow with the phone's setting up to twice their size: React Native has no setting for all of them.
 * Those that name a limit of their own keep it, and a text inside another follows that one.
 */
const limitTextSize = ({ types }) => ({
  visitor: {
    JSXOpeningElement(path) {
      const isInText = (outer) => outer.isJSXElement() && isText(outer.get("openingElement"));
      if (!isText(path) || path.parentPath.findParent(isInText)) return;
      const limit = types.jsxExpressionContainer(types.numericLiteral(2));
      path.node.attributes.unshift(types.jsxAttribute(types.jsxIdentifier("maxFontSizeMultiplier"), limit));
    },
  },
});

module.exports = (api) => {
  api.cache(true);
  return {
    // Nothing is memoised by hand: what the compiler leaves out would be drawn anew each time, and nobody notices.
    presets: [["babel-preset-expo", { "react-compiler": { panicThreshold: "all_errors" } }]],
    plugins: [limitTextSize],
    env: { test: { plugins: [requireOnDemand] } },
  };
};
