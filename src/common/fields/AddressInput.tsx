import { View } from "react-native";
import type { AddressLevel, AddressValue } from "../../api/records/address";
import { DomainConstants } from "../../constants/DomainConstants";
import type { NameWith } from "../../themes/ThemeStyles";
import { useTheme } from "../../themes/useTheme";
import { useAlerts } from "../hooks/useAlerts";
import { usePickers } from "../hooks/usePickers";
import { PickerRow, TextRow } from "./InputRow";

const defaultCountry = DomainConstants.JOB_SCRIPT_STEP_ENQUIRY_TYPE_ADDRESSBOX_VALUE_DEFAULT_COUNTRY;

export interface AddressTexts {
  province: string;
  district: string;
  ward: string;
  street: string;
  countryFirst: string;
  provinceFirst: string;
  districtFirst: string;
}

interface PickedLevel {
  field: Exclude<AddressLevel, "country">;
  /** The level that has to be selected first, and the error message if it is missing. */
  parent: AddressLevel;
  parentMissing: string;
}

interface Props {
  look: NameWith<"INPUT_GROUP_LABEL_STYLE">;
  address: Partial<AddressValue>;
  texts: AddressTexts;
  onChanged: (address: Partial<AddressValue>) => void;
  /**
   * Runs when the agent opens a picker and the address has no country yet. Receives the address with the default
   * country.
   */
  onCountryAdded?: (address: Partial<AddressValue>) => void;
}

/** The fields of an address: pickers for province, district and ward, in this order, and an input for the street. */
export function AddressInput({ look, address, texts, onChanged, onCountryAdded }: Props) {
  const theme = useTheme();
  const { showError } = useAlerts();
  const { pickAddress } = usePickers();
  const levels: PickedLevel[] = [
    { field: "province", parent: "country", parentMissing: texts.countryFirst },
    { field: "district", parent: "province", parentMissing: texts.provinceFirst },
    { field: "ward", parent: "district", parentMissing: texts.districtFirst },
  ];

  const onAddressBoxPressed = async ({ field, parent, parentMissing }: PickedLevel) => {
    // There is no picker for the country, so an address without one gets the default country.
    const preData = { ...address, country: address.country || defaultCountry };
    if (!address.country) onCountryAdded?.(preData);
    if (!preData[parent]) {
      showError(parentMissing);
      return;
    }
    const picked = await pickAddress({ selectField: field, preData, selectedValue: preData[field] });
    if (picked) onChanged(picked);
  };

  return (
    <View style={theme[`${look}_BLOCK_STYLE`]}>
      {levels.map((level) => (
        <PickerRow
          key={level.field}
          look={look}
          label={texts[level.field]}
          value={address[level.field]}
          onPress={() => onAddressBoxPressed(level)}
        />
      ))}
      <TextRow
        look={look}
        label={texts.street}
        value={address.address}
        onChangeText={(street) => onChanged({ ...address, address: street })}
      />
    </View>
  );
}
