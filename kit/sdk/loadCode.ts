import { wait } from "./timeLimit";

const pause = 2000;

/** Loads a part of the application. A browser without a connection gets it as soon as the connection is back. */
export async function loadCode<Module>(load: () => Promise<Module>): Promise<Module> {
  for (;;) {
    try {
      return await load();
    } catch (error) {
      // What the bundler throws when the file does not arrive; anything else is a fault in the file.
      if ((error as Error | null)?.name !== "AsyncRequireError") throw error;
      await wait(pause);
    }
  }
}
