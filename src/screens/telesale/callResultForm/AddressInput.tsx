import { View } from "react-native";
import type { AddressLevel } from "../../../api/records/application";
import type { Enquiry } from "../../../api/records/job";
import { AddressSelection } from "../../../common/AddressSelection";
import { useAlerts } from "../../../common/hooks/useAlerts";
import { useFullscreenContent } from "../../../common/hooks/useFullscreenContent";
import { DomainConstants } from "../../../constants/DomainConstants";
import type { AddressAnswer } from "./answers";
import { useForm } from "./formContext";
import { PickerRow, TextRow } from "./InputRow";
import type { FormTextKey } from "./useFormTexts";

const defaultCountry = DomainConstants.JOB_SCRIPT_STEP_ENQUIRY_TYPE_ADDRESSBOX_VALUE_DEFAULT_COUNTRY;

interface PickedLevel {
  field: Exclude<AddressLevel, "country">;
  title: FormTextKey;
  /** What has to be picked first, and what the agent is told otherwise. */
  parent: AddressLevel;
  parentMissing: FormTextKey;
}

const levels: PickedLevel[] = [
  {
    field: "province",
    title: "JOB_SCRIPT_STEP_ENQUIRY_ADDRESS_FIELD_PROVINCE_TEXT",
    parent: "country",
    parentMissing: "JOB_SCRIPT_STEP_ENQUIRY_ADDRESS_FIELD_COUNTRY_ERROR_EMPTY_TEXT",
  },
  {
    field: "district",
    title: "JOB_SCRIPT_STEP_ENQUIRY_ADDRESS_FIELD_DISTRICT_TEXT",
    parent: "province",
    parentMissing: "JOB_SCRIPT_STEP_ENQUIRY_ADDRESS_FIELD_PROVINCE_ERROR_EMPTY_TEXT",
  },
  {
    field: "ward",
    title: "JOB_SCRIPT_STEP_ENQUIRY_ADDRESS_FIELD_WARD_TEXT",
    parent: "district",
    parentMissing: "JOB_SCRIPT_STEP_ENQUIRY_ADDRESS_FIELD_DISTRICT_ERROR_EMPTY_TEXT",
  },
];

export function AddressInput({ enquiry, address }: { enquiry: Enquiry; address: AddressAnswer }) {
  const { showError } = useAlerts();
  const showContent = useFullscreenContent();
  const { result, text } = useForm();
  const onChanged = (changed: AddressAnswer) => result.onEnquiryValueChanged(enquiry, changed);

  const onEnquiryAddressBoxPressed = ({ field, parent, parentMissing }: PickedLevel) => {
    // Without a country the other levels name no place.
    const preData = address.country ? address : { country: defaultCountry };
    if (preData !== address) onChanged(preData);
    if (!preData[parent]) {
      showError(text(parentMissing));
      return;
    }
    showContent((close) => (
      <AddressSelection
        selectField={field}
        preData={preData}
        selectedValue={preData[field] ?? ""}
        onSelected={(picked) => {
          close();
          onChanged(picked);
        }}
        onCancelled={close}
      />
    ));
  };

  return (
    <View>
      {levels.map((level) => (
        <PickerRow
          key={level.field}
          label={text(level.title)}
          value={address[level.field]}
          onPress={() => onEnquiryAddressBoxPressed(level)}
        />
      ))}
      <TextRow
        label={text("JOB_SCRIPT_STEP_ENQUIRY_ADDRESS_FIELD_ADDRESS_TEXT")}
        value={address.address}
        onChangeText={(street) => onChanged({ ...address, address: street })}
      />
    </View>
  );
}
