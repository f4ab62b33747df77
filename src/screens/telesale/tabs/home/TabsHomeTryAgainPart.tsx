/*
 * Shows the contacts to call again as a horizontal row of cards with job, name, masked phone
 * number and time. Each contact's data arrives as JSON text and is parsed once, on loading, so the
 * cards and the screen receive a complete `TryAgainContact`. A press hands over the contact with
 * its full number; checking that number is left to the screen. The list reloads after each
 * submitted call, since that call may have settled or added a contact.
 */
import { Touchable } from "kit/layers/Touchable";
import { space } from "kit/look/tokens";
import { ScrollView, Text, useWindowDimensions } from "react-native";
import { getTryAgainContacts } from "../../../../api/contacts";
import type { Contact, TryAgainContact } from "../../../../api/records/contact";
import { useAppEvent } from "../../../../CoreInstances";
import { EventNames } from "../../../../constants/EventNames";
import { DateTimeHelper } from "../../../../helpers/DateTimeHelper";
import { PhoneNumberHelper } from "../../../../helpers/PhoneNumberHelper";
import { useTexts } from "../../../../languages/useTexts";
import { useScreenWidth } from "../../../../themes/useScreenWidth";
import { useTheme } from "../../../../themes/useTheme";
import { HomePart } from "./HomePart";
import { useHomeRecord } from "./useHomeRecord";

/**
 * Parses a contact's data. Returns null if the data is invalid, so that the contact is still listed and can be called.
 */
function parseContactData(data: string): Contact["data"] {
  // The text '{"city":"Huế"}' becomes an object, while "{" or a missing value makes `JSON.parse`
  // throw. Without the catch, one such contact would make the whole list fail to load.
  try {
    return JSON.parse(data);
  } catch {
    return null;
  }
}

interface Props {
  onTryAgainDataPressedPressed: (contact: TryAgainContact) => void;
}

/** The contacts that the agent should call again. */
export function TabsHomeTryAgainPart({ onTryAgainDataPressedPressed }: Props) {
  const texts = useTexts();
  const theme = useTheme();
  const { record, loading, failed, reload } = useHomeRecord(async (token) => {
    // One page of up to 100 contacts is requested; the row loads no further ones while scrolling.
    const { data } = await getTryAgainContacts(token, { page: 1, limit: 100 });
    return data.data.map((item): TryAgainContact => ({ ...item, data: parseContactData(item.data) }));
  });
  // `reload` keeps the current cards in place until the new list has arrived.
  useAppEvent(EventNames.EVENT_NAME_TELESALE_JOB_CALL_SUBMITED, reload);

  // Large text makes the cards wider, so that phone numbers and times still fit on one line.
  const { fontScale } = useWindowDimensions();
  // Limits the cards, so that one card and the margins on both sides still fit on a narrow screen.
  const screenWidth = useScreenWidth();
  const cardStyle = theme.TELESALE_TABS_HOME_TRY_AGAIN_DATA_LIST_ITEM_BLOCK_STYLE;
  // The scale counts from 1 upwards, so small text does not make the cards narrower. For example,
  // a width of 200 becomes 300 at a scale of 1.5 and stays 200 at 0.8, as long as the screen is
  // wide enough.
  const cardWidth = Math.min(cardStyle.width * Math.max(1, fontScale), screenWidth - 2 * space.screen);

  // Both values are in seconds: `try_again` is the delay after the last call, so 1798850000 and
  // 600 give 1798850600. Without a last call, `try_again` alone is used.
  const getCallTimeText = ({ last_called, try_again }: TryAgainContact) =>
    DateTimeHelper.toListText((last_called ?? 0) + try_again, texts);

  return (
    <HomePart
      title={texts.TELESALE_TABS_HOME_TRY_AGAIN_DATA_TITLE_TEXT}
      loading={loading}
      failed={failed}
      emptyText={texts.TELESALE_TABS_HOME_TRY_AGAIN_DATA_EMPTY_TITLE_TEXT}
      messageStyle={theme.TELESALE_TABS_HOME_TRY_AGAIN_DATA_LOADING_BLOCK_STYLE}
    >
      {record?.length ? (
        <ScrollView
          horizontal
          showsHorizontalScrollIndicator={false}
          style={theme.TELESALE_TABS_HOME_TRY_AGAIN_DATA_LIST_BLOCK_STYLE}
          contentContainerStyle={theme.TELESALE_TABS_HOME_LIST_CONTENT_STYLE}
        >
          {record.map((contact, index) => (
            <Touchable
              key={contact.id}
              style={[
                cardStyle,
                index === 0 && theme.TELESALE_TABS_HOME_TRY_AGAIN_DATA_LIST_ITEM_FIRST_STYLE,
                { width: cardWidth },
              ]}
              onPress={() => onTryAgainDataPressedPressed(contact)}
            >
              <Text
                numberOfLines={1}
                style={theme.TELESALE_TABS_HOME_TRY_AGAIN_DATA_LIST_ITEM_JOB_TITLE_STYLE}
              >
                {contact.job}
              </Text>
              <Text style={theme.TELESALE_TABS_HOME_TRY_AGAIN_DATA_LIST_ITEM_CONTACT_NAME_TEXT_STYLE}>
                {contact.fullname || texts.TELESALE_TABS_HOME_TRY_AGAIN_DATA_CONTACT_NAME_ANONYMOUS_TEXT}
                <Text style={theme.TELESALE_TABS_HOME_TRY_AGAIN_DATA_LIST_ITEM_CONTACT_PHONE_TEXT_STYLE}>
                  {` (${PhoneNumberHelper.mask(contact.phone)})`}
                </Text>
              </Text>
              <Text style={theme.TELESALE_TABS_HOME_TRY_AGAIN_DATA_LIST_ITEM_TRY_AGAIN_TIME_STYLE}>
                {`${texts.TELESALE_TABS_HOME_TRY_AGAIN_DATA_CALL_AGAIN_TEXT} ${getCallTimeText(contact)}`}
              </Text>
            </Touchable>
          ))}
        </ScrollView>
      ) : null}
    </HomePart>
  );
}
