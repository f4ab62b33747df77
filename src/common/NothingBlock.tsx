import { useTexts } from "../languages/useTexts";
import { MiddleBlock } from "./MiddleBlock";

interface Props {
  loading: boolean;
  failed: boolean;
  emptyText: string;
  onRefresh: () => void;
}

/** Stands where a list or a record would be. What did not come is not taken for empty, and can be asked for again. */
export function NothingBlock({ loading, failed, emptyText, onRefresh }: Props) {
  const texts = useTexts();
  if (loading) return <MiddleBlock text={texts.LOADING_TEXT} />;
  if (!failed) return <MiddleBlock text={emptyText} onRefresh={onRefresh} />;
  return (
    <MiddleBlock
      text={texts.ALERT_MESSAGE_ERROR_GENERAL_TEXT}
      buttonText={texts.COMMON_TRY_AGAIN_BUTTON_TITLE_TEXT}
      onButtonPressed={onRefresh}
      onRefresh={onRefresh}
    />
  );
}
