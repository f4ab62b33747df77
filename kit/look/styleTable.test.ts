import { type NameIn, styleTable } from "./styleTable";

const ticket = { TITLE_TEXT_STYLE: { color: "#000" }, NOTE_BLOCK_STYLE: {} } as const;
const table = styleTable({
  DESK_BLOCK_STYLE: { flex: 1 },
  DESK_EMPTY_STYLE: {},
  DESK_OPEN_TICKET: ticket,
  DESK_CLOSED_TICKET: { ...ticket, TITLE_TEXT_STYLE: { color: "#333" } },
});

test("a look stands under each name that has it, and what is overridden in it changes one element", () => {
  expect(table).toEqual({
    DESK_BLOCK_STYLE: { flex: 1 },
    DESK_EMPTY_STYLE: {},
    DESK_OPEN_TICKET_TITLE_TEXT_STYLE: { color: "#000" },
    DESK_OPEN_TICKET_NOTE_BLOCK_STYLE: {},
    DESK_CLOSED_TICKET_TITLE_TEXT_STYLE: { color: "#333" },
    DESK_CLOSED_TICKET_NOTE_BLOCK_STYLE: {},
  });
});

test("types know every full name, and the names that have an element", () => {
  const colorOf = (look: NameIn<typeof table, "TITLE_TEXT_STYLE">) => table[`${look}_TITLE_TEXT_STYLE`].color;

  expect(colorOf("DESK_CLOSED_TICKET")).toBe("#333");
  // @ts-expect-error: it has no such element
  expect(() => colorOf("DESK")).toThrow();
  // @ts-expect-error: there is no such name
  expect(table.DESK_OPEN_TICKET_NAME_TEXT_STYLE).toBeUndefined();
});
