export type AddressLevel = "country" | "province" | "district" | "ward";

export interface AddressQuery {
  select: AddressLevel;
  country?: string;
  province?: string;
  district?: string;
}

/** An address as forms hold it; a level that the contact did not give holds the marker for unknown. */
export interface AddressValue {
  country: string;
  province: string;
  district: string;
  ward: string;
  /** Street, hamlet, house number. */
  address: string;
}
