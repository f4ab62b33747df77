import { wait } from "./timeout";

const RETRY_DELAY_MS = 2000;

/** Loads a chunk of the application's code. Retries after network errors, for example until the browser is online. */
export async function loadCode<Module>(load: () => Promise<Module>): Promise<Module> {
  for (;;) {
    try {
      return await load();
    } catch (error) {
      // Metro throws this error if the file cannot be fetched. Any other error comes from the code in it.
      if ((error as Error | null)?.name !== "AsyncRequireError") throw error;
      await wait(RETRY_DELAY_MS);
    }
  }
}
