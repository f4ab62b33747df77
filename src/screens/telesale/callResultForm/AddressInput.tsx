/*
 * Renders an address answer as pickers for the province, the district and the ward, and a text row
 * for the street. A picker opens only if the level above it is filled in, and it starts from the
 * address so far. The shared result replaces the whole answer with each change, so the parts that
 * stay the same are passed along.
 */
import { View } from "react-native";
import type { AddressLevel } from "../../../api/records/application";
import type { Enquiry } from "../../../api/records/job";
import { useAlerts } from "../../../common/hooks/useAlerts";
import { usePickers } from "../../../common/hooks/usePickers";
import { DomainConstants } from "../../../constants/DomainConstants";
import type { AddressAnswer } from "./answers";
import { useForm } from "./formContext";
import { PickerRow, TextRow } from "./InputRow";

const defaultCountry = DomainConstants.JOB_SCRIPT_STEP_ENQUIRY_TYPE_ADDRESSBOX_VALUE_DEFAULT_COUNTRY;

interface PickedLevel {
  /**
   * The country has no picker of its own; it can only be the parent of another level.
   */
  field: Exclude<AddressLevel, "country">;
  title: string;
  /** What has to be picked first, and what the agent is told otherwise. */
  parent: AddressLevel;
  parentMissing: string;
}

export function AddressInput({ enquiry, address }: { enquiry: Enquiry; address: AddressAnswer }) {
  const { showError } = useAlerts();
  const { pickAddress } = usePickers();
  const { result, text } = useForm();
  const onChanged = (changed: AddressAnswer) => result.onEnquiryValueChanged(enquiry, changed);

  const levels: PickedLevel[] = [
    {
      field: "province",
      title: text.address.province,
      parent: "country",
      parentMissing: text.address.countryFirst,
    },
    {
      field: "district",
      title: text.address.district,
      parent: "province",
      parentMissing: text.address.provinceFirst,
    },
    {
      field: "ward",
      title: text.address.ward,
      parent: "district",
      parentMissing: text.address.districtFirst,
    },
  ];

  const onEnquiryAddressBoxPressed = async ({ field, parent, parentMissing }: PickedLevel) => {
    // Nobody picks the country: an address that came without one is in this one.
    const preData = { ...address, country: address.country || defaultCountry };
    // This comes before the check of the parent, so the country is kept even if the check fails or
    // nothing is picked.
    if (!address.country) onChanged(preData);
    // With only a province filled in, a press on the ward stops here, because its parent, the
    // district, is missing.
    if (!preData[parent]) {
      showError(parentMissing);
      return;
    }
    const picked = await pickAddress({ selectField: field, preData, selectedValue: preData[field] });
    // The picked address is taken over as a whole, so the levels below a newly picked one are as
    // pickAddress returns them.
    if (picked) onChanged(picked);
  };

  return (
    <View>
      {levels.map((level) => (
        <PickerRow
          key={level.field}
          label={level.title}
          value={address[level.field]}
          onPress={() => onEnquiryAddressBoxPressed(level)}
        />
      ))}
      <TextRow
        label={text.address.street}
        value={address.address}
        onChangeText={(street) => onChanged({ ...address, address: street })}
      />
    </View>
  );
}
