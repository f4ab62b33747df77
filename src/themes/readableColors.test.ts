/*
 * Loads the three theme tables while recording what onLight returns, then checks the contrast of
 * those colours on the badge background and on the background of each style that uses them.
 */
import * as light from "kit/look/onLight";
import { badgeBackground } from "kit/look/tokens";

type Style = { color?: string; backgroundColor?: string };

/**
 * The negated comparison also counts a contrast of NaN as unreadable.
 */
const isUnreadable = (color: string, background: string) => !(light.contrastOf(color, background) >= 4.5);

test("all colours from onLight are readable on light badges, and on the backgrounds of their own styles", () => {
  // Must come before the `require` calls, because the themes compute their colours while loading.
  const onLight = jest.spyOn(light, "onLight");
  const tables: Record<string, Style>[] = [
    require("./classic/ClassicThemeTable").ClassicThemeTable,
    require("../../corvex/sdk/ui/themes/classic/CorvexClassicTheme").CorvexClassicTheme,
    require("../libs/tessel/sdk/themes/classic/TesselClassicTheme").TesselClassicTheme,
  ];
  const colors = onLight.mock.results.map(({ value }) => value as string);
  // Without any recorded colours, the checks below would pass without testing anything.
  expect(colors).not.toEqual([]);
  expect(colors.filter((color) => isUnreadable(color, badgeBackground))).toEqual([]);

  const unreadable = tables.flatMap(Object.entries<Style>).filter(([, { color, backgroundColor }]) => {
    return color && backgroundColor && colors.includes(color) && isUnreadable(color, backgroundColor);
  });
  expect(unreadable.map(([name]) => name)).toEqual([]);
});
