/*
 * Offers the guide videos in a sheet and plays the chosen one over the whole screen. Sheet and
 * player lead to each other: closing a video opens the sheet, and cancelling the sheet returns to
 * the screen.
 */
import { Config } from "../../../../Config";
import { useActionSheet } from "../../../../common/hooks/useActionSheet";
import { useFullscreenContent } from "../../../../common/hooks/useFullscreenContent";
import { VideoPlayerModal } from "../../../../common/VideoPlayerModal";
import { useTexts } from "../../../../languages/useTexts";

const { USER_GUIDE_USER_MANUAL_VIDEO, USER_GUIDE_JOB_SUBSCRIBLE_VIDEO, USER_GUIDE_JOB_CALL_VIDEO } =
  Config.EXTERNAL_LINKS;

/** Returns a function that opens a menu of guide videos. Closing a video opens the menu again. */
export function useGuideSheet() {
  const texts = useTexts();
  const showContent = useFullscreenContent();
  const openActionSheet = useActionSheet();

  // Returns a handler, so that building the options does not start a video yet. It may refer to
  // openGuideSheet, which is declared below, because that name is read only when a video is
  // closed.
  const createPlayHandler = (uri: string) => () =>
    showContent((close) => {
      // Used for each way of leaving the player. The video is closed first, so that it is gone
      // when the menu opens.
      const returnToMenu = () => {
        close();
        openGuideSheet();
      };
      return <VideoPlayerModal look="USER_GUIDE_VIDEO" videoSource={{ uri }} onCancelled={returnToMenu} />;
    });

  const openGuideSheet = () =>
    openActionSheet(
      texts.TELESALE_TABS_MORE_GUIDE_ACTION_SHEET_TITLE_TEXT,
      [
        {
          title: texts.TELESALE_TABS_MORE_GUIDE_ACTION_SHEET_OPTION_USER_MANUAL_TEXT,
          onPress: createPlayHandler(USER_GUIDE_USER_MANUAL_VIDEO),
        },
        {
          title: texts.TELESALE_TABS_MORE_GUIDE_ACTION_SHEET_OPTION_JOB_SUBSCRIBLE_TEXT,
          onPress: createPlayHandler(USER_GUIDE_JOB_SUBSCRIBLE_VIDEO),
        },
        {
          title: texts.TELESALE_TABS_MORE_GUIDE_ACTION_SHEET_OPTION_JOB_CALL_TEXT,
          onPress: createPlayHandler(USER_GUIDE_JOB_CALL_VIDEO),
        },
      ],
      texts.TELESALE_TABS_MORE_GUIDE_ACTION_SHEET_OPTION_CANCEL_TEXT,
    );

  return openGuideSheet;
}
