/*
 * Shows the agent's own team with a chat button, and turns the card into an editor for its leader.
 * The leader is the agent whose user ID equals the uid of the team. Members get the plain card
 * with a button to leave; the leader has no such button, but a picture that can be pressed and a
 * name that can be edited. The card sends no requests: it reports presses and the new name through
 * its props, and keeps only the text being typed.
 */
import { Touchable } from "kit/layers/Touchable";
import { useState } from "react";
import { Image, Keyboard, Text, TextInput, View } from "react-native";
import type { Team } from "../../../../api/records/team";
import { useAlerts } from "../../../../common/hooks/useAlerts";
import { useTexts } from "../../../../languages/useTexts";
import { useAuthenticatedData } from "../../../../store/hooks";
import { useTheme } from "../../../../themes/useTheme";
import { PictureButton } from "../../team/PictureButton";
import { TeamPicture } from "../../team/TeamFigures";
import { TeamInformation } from "../../team/TeamInformation";

interface Props {
  team: Team;
  /**
   * Called only for the leader, as the picture of a member's card is not a button.
   */
  onTeamAvatarButtonPressed: () => void;
  /**
   * Receives the text as it was typed; an empty name and the current one are held back by
   * EditableName.
   */
  onTeamNameShouldChange: (name: string) => void;
  /**
   * Called only for members.
   */
  onLeaveButtonPressed: () => void;
  onChatButtonPressed: () => void;
}

/** The card of the agent's own team. Its leader can change the picture and the name. */
export function MyTeamInformation({ team, ...props }: Props) {
  const texts = useTexts();
  const theme = useTheme();
  // Without a session the left side is undefined, so the agent is treated as a member and can edit
  // nothing.
  const isLeader = useAuthenticatedData()?.user.uid === team.uid;

  // Shared by both variants of the card below; only the button to leave depends on the role.
  const buttons = (
    <View style={theme.TELESALE_TEAM_MY_INFORMATION_BUTTONS_BLOCK_STYLE}>
      <Touchable
        style={theme.TELESALE_TEAM_MY_INFORMATION_CHAT_BUTTON_BLOCK_STYLE}
        onPress={props.onChatButtonPressed}
      >
        <Text style={theme.TELESALE_TEAM_MY_INFORMATION_CHAT_BUTTON_TEXT_STYLE}>
          {texts.TELESALE_TEAM_MY_INFORMATION_CHAT_BUTTON_TITLE_TEXT}
        </Text>
      </Touchable>
      {isLeader ? null : (
        <Touchable
          style={theme.TELESALE_TEAM_MY_INFORMATION_LEAVE_BUTTON_BLOCK_STYLE}
          onPress={props.onLeaveButtonPressed}
        >
          <Text style={theme.TELESALE_TEAM_MY_INFORMATION_LEAVE_BUTTON_TEXT_STYLE}>
            {texts.TELESALE_TEAM_MY_INFORMATION_LEAVE_BUTTON_TITLE_TEXT}
          </Text>
        </Touchable>
      )}
    </View>
  );

  // Members get no picture or name of their own here, so TeamInformation is left to show the team
  // without controls for editing.
  if (!isLeader) return <TeamInformation look="TELESALE_TEAM_MY_INFORMATION" team={team} buttons={buttons} />;
  return (
    <TeamInformation
      look="TELESALE_TEAM_MY_INFORMATION"
      team={team}
      picture={
        <PictureButton
          look="TELESALE_TEAM_MY_INFORMATION"
          label={texts.TELESALE_TEAM_MY_SELECT_IMAGE_ACTION_SHEET_TITLE_TEXT}
          onPress={props.onTeamAvatarButtonPressed}
        >
          <TeamPicture icon={team.icon} style={theme.TELESALE_TEAM_MY_INFORMATION_AVATAR_IMAGE_STYLE} />
        </PictureButton>
      }
      name={<EditableName title={team.title} onTeamNameShouldChange={props.onTeamNameShouldChange} />}
      buttons={buttons}
    />
  );
}

/** The team's name, which can be edited. The input stays open until the new name is saved or the agent cancels. */
function EditableName({
  title,
  onTeamNameShouldChange,
}: { title: string } & Pick<Props, "onTeamNameShouldChange">) {
  const texts = useTexts();
  const theme = useTheme();
  const { showError } = useAlerts();
  /** The text of the input; null while it is closed. */
  const [name, setName] = useState<string | null>(null);

  // The check is for null and not for any falsy value: an input that was emptied holds "" and must
  // stay open, or the agent could not clear the old name to type a new one. Editing starts with
  // the current title as its text.
  if (name === null) {
    return (
      <View style={theme.TELESALE_TEAM_MY_INFORMATION_NAME_BLOCK_STYLE}>
        <Text style={theme.TELESALE_TEAM_MY_INFORMATION_NAME_TEXT_STYLE}>{title}</Text>
        <Touchable
          accessibilityLabel={texts.TELESALE_TEAM_MY_INFORMATION_NAME_PLACEHOLDER_TEXT}
          style={theme.TELESALE_TEAM_MY_INFORMATION_NAME_EDIT_BUTTON_BLOCK_STYLE}
          onPress={() => setName(title)}
        >
          <Image
            source={theme.IMAGE_PENCIL}
            style={theme.TELESALE_TEAM_MY_INFORMATION_NAME_EDIT_BUTTON_IMAGE_STYLE}
          />
        </Touchable>
      </View>
    );
  }

  // Runs for the ✓ button and for the done key of the keyboard. With the title "Alpha", an empty
  // input shows an error and stays open, "Alpha" closes the input without a request, and "Beta" is
  // passed to onTeamNameShouldChange.
  const onDoneEditNameButtonPressed = () => {
    Keyboard.dismiss();
    if (name === "") showError(texts.TELESALE_TEAM_MY_INFORMATION_UPDATE_NAME_EMPTY_ERROR_TEXT);
    else if (name === title) setName(null);
    else onTeamNameShouldChange(name);
  };

  // Inside this function, name is a part of the theme keys and hides the state of the same name:
  // "DONE" leads to TELESALE_TEAM_MY_INFORMATION_NAME_EDIT_DONE_BUTTON_BLOCK_STYLE. The label
  // gives screen readers words in place of the symbol. The area for presses grows by 9 above and
  // below, but not sideways, where it could reach into the other button.
  const renderButton = (name: "DONE" | "CANCEL", label: string, symbol: string, onPress: () => void) => (
    <Touchable
      accessibilityLabel={label}
      style={theme[`TELESALE_TEAM_MY_INFORMATION_NAME_EDIT_${name}_BUTTON_BLOCK_STYLE`]}
      hitSlop={{ top: 9, bottom: 9 }}
      onPress={onPress}
    >
      <Text style={theme[`TELESALE_TEAM_MY_INFORMATION_NAME_EDIT_${name}_BUTTON_TEXT_STYLE`]}>{symbol}</Text>
    </Touchable>
  );

  // The state is the only source of the input's text. Cancelling sets it to null, which drops what
  // was typed, so the next edit starts from the title again.
  return (
    <View style={theme.TELESALE_TEAM_MY_INFORMATION_NAME_INPUT_BLOCK_STYLE}>
      <TextInput
        {...theme.TELESALE_TEAM_MY_INFORMATION_NAME_INPUT_PROPS_STYLE}
        style={theme.TELESALE_TEAM_MY_INFORMATION_NAME_INPUT_STYLE}
        placeholder={texts.TELESALE_TEAM_MY_INFORMATION_NAME_PLACEHOLDER_TEXT}
        accessibilityLabel={texts.TELESALE_TEAM_MY_INFORMATION_NAME_PLACEHOLDER_TEXT}
        autoFocus
        returnKeyType="done"
        value={name}
        onChangeText={setName}
        onSubmitEditing={onDoneEditNameButtonPressed}
      />
      {renderButton("DONE", texts.ALERT_OK_BUTTON_TITLE_TEXT, "✓", onDoneEditNameButtonPressed)}
      {renderButton("CANCEL", texts.ALERT_CANCEL_BUTTON_TITLE_TEXT, "×", () => setName(null))}
    </View>
  );
}
