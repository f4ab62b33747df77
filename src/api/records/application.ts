/** Device data that is sent with a login or a registration. */
export interface DeviceFields {
  device_id: string | null;
  os: string;
  app_name: string | null;
  app_version: string;
  /**
   * An undefined coordinate is dropped before sending, while a null `device_id` or `app_name`
   * stays in the request.
   */
  lat?: number;
  lng?: number;
}

export interface LoginRequest extends DeviceFields {
  username: string;
  password: string;
}

export interface RegisterRequest extends LoginRequest {
  /**
   * Only null fits, so a registration cannot name a partner, but the key must still be given.
   */
  partner_id: null;
  type: number;
  email: string;
  mobile: string;
}

export interface KycAnswers {
  experiences: string;
  hourperday: string;
  expected_income: string;
}

export interface KycRequest extends KycAnswers {
  referrer: string;
  fb: string;
  gender: number;
  fullname: string;
  city: string;
  identity: string;
  birthday: string;
  email: string;
  personal_photo: string;
  identity_front: string;
  identity_back: string;
  video_demo: string;
}
