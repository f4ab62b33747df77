/** Requests the microphone permission if necessary. Resolves with whether it is granted. */
export type RequestMicrophone = () => Promise<boolean>;
