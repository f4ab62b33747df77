import { screen } from "./stack";

const load = () => import("../screens/workScreens");

/** A lazy-loaded screen for verified agents. All of these screens share one chunk, which loads with the first one. */
export const workScreen = (name: keyof Awaited<ReturnType<typeof load>>) =>
  screen(async () => (await load())[name]);
