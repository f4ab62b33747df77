import { ActionSheet } from "../ActionSheet";
import { useFullscreenContent } from "./useFullscreenContent";

interface Choice {
  title: string;
  onPress: () => void;
}

/** Returns a function that opens an action sheet. The sheet closes before `onPress` of the choice runs. */
export function useActionSheet() {
  const showContent = useFullscreenContent();
  return (title: string, choices: Choice[], cancelTitle: string) =>
    showContent((close) => (
      <ActionSheet
        title={title}
        options={[...choices.map((choice) => choice.title), cancelTitle]}
        separator={choices.length}
        onOptionPressed={(position) => {
          close();
          choices[position]?.onPress();
        }}
        onCancelled={close}
      />
    ));
}
