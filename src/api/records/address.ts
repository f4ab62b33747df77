export type AddressLevel = "country" | "province" | "district" | "ward";

export interface AddressQuery {
  select: AddressLevel;
  country?: string;
  province?: string;
  district?: string;
}

/**
 * An address in a form. A field is empty until it is filled in. If the contact does not name a level, such as the ward,
 * the agent selects a special value for "unknown".
 */
export interface AddressValue {
  country: string;
  province: string;
  district: string;
  ward: string;
  /** Street, hamlet, house number. */
  address: string;
}
