export type AddressLevel = "country" | "province" | "district" | "ward";

export interface AddressQuery {
  select: AddressLevel;
  country?: string;
  province?: string;
  district?: string;
}

/** An address in a form. Levels that the contact did not give have the special value for unknown. */
export interface AddressValue {
  country: string;
  province: string;
  district: string;
  ward: string;
  /** Street, hamlet, house number. */
  address: string;
}
