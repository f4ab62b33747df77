/** Whether the agent lets the application hear the microphone. */
export type OpenMicrophone = () => Promise<boolean>;
