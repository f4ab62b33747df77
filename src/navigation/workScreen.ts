import { screen } from "./stack";

const load = () => import("../screens/workScreens");

/** A screen of those that verified agents work with. Their code comes in one piece, when the first one opens. */
export const workScreen = (name: keyof Awaited<ReturnType<typeof load>>) =>
  screen(async () => (await load())[name]);
