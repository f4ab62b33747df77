import { useCoreInstances } from "../../CoreInstances";
import { ActionSheet } from "../ActionSheet";

interface Choice {
  title: string;
  onPress: () => void;
}

/** Opens a list of choices with a way out below them; the sheet closes before a choice acts. */
export function useActionSheet() {
  const getCoreInstances = useCoreInstances();
  return (title: string, choices: Choice[], cancelTitle: string) => {
    const { AppFullscreenModal } = getCoreInstances();
    const sheet = (
      <ActionSheet
        title={title}
        options={[...choices.map((choice) => choice.title), cancelTitle]}
        separator={choices.length}
        onOptionPressed={(position) => {
          AppFullscreenModal.clearContent(sheet);
          choices[position]?.onPress();
        }}
        onCancelled={() => AppFullscreenModal.clearContent(sheet)}
      />
    );
    AppFullscreenModal.setContent(sheet);
  };
}
