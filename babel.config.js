/** Replaces `import()` by `require()` in tests, because Jest does not support dynamic imports in CommonJS modules. */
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
 * Limits the text size that the agent sets on the phone: each `Text` and `TextInput` grows to twice its size at most.
 * React Native has no global setting for this. A component's own `maxFontSizeMultiplier` has precedence, and nested
 * texts follow the outer one.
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
    // Fails the build if the React Compiler cannot compile a component. By default, the compiler skips such a component
    // without a warning. It would re-render too often, because nothing is memoised by hand.
    presets: [["babel-preset-expo", { "react-compiler": { panicThreshold: "all_errors" } }]],
    plugins: [limitTextSize],
    env: { test: { plugins: [requireOnDemand] } },
  };
};
