/*
 * Maps the status of a user to a text: online, offline with the time of the last visit, or
 * nothing.
 */
import { type StyleProp, Text, type TextStyle } from "react-native";
import { userConstants } from "../../core/constants/otherConstants";
import type { CorvexUserInfo } from "../../core/records/users";
import { useCorvexSdk } from "../useCorvexSdk";
import { FromNowTimeBlockComponent } from "../widgets/FromNowTimeBlockComponent";

interface Props {
  user: CorvexUserInfo;
  onlineStyle: StyleProp<TextStyle>;
  offlineStyle: StyleProp<TextStyle>;
}

/** The online status of a user. If offline, also the time of the last visit. */
export function PresenceBlockComponent({ user, onlineStyle, offlineStyle }: Props) {
  const { Language } = useCorvexSdk();
  switch (user.status) {
    case userConstants.USER_STATUS_ONLINE:
      return <Text style={onlineStyle}>{Language.getText("USER_ONLINE_TEXT")}</Text>;
    case userConstants.USER_STATUS_NOT_ONLINE:
      // `lastVisitDate` is multiplied by 1000 before it is passed on, so 5 becomes 5000. The time
      // is nested in the same Text, so that the limit of one line covers both parts.
      return (
        <Text numberOfLines={1} style={offlineStyle}>
          {`${Language.getText("USER_OFFLINE_TEXT")} `}
          <FromNowTimeBlockComponent time={user.lastVisitDate * 1000} textStyle={offlineStyle} />
        </Text>
      );
  }
  // A status other than the two above draws nothing.
  return null;
}
