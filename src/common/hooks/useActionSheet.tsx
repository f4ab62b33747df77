import { ActionSheet } from "../ActionSheet";
import { useFullscreenContent } from "./useFullscreenContent";

interface Choice {
  title: string;
  onPress: () => void;
}

/** Opens a list of choices with a way out below them; the sheet closes before a choice acts. */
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
