/*
 * Checks the conversions between a stored ticket and the inputs of the form, and the validation
 * before a submit. The tests call the functions directly with small definitions built by
 * `attribute`, without rendering or a server. Validation is checked by its English error text,
 * where null means that the inputs are accepted.
 */
import type { Ticket, TicketAttribute } from "../../../api/records/callCenter";
import { TextTables } from "../../../languages/TextTables";
import {
  emptyInputs,
  type TicketInputs,
  toTicketFields,
  toTicketInputs,
  validateTicket,
} from "./ticketInputs";

/**
 * Builds a required, active attribute. `changes` are spread last, so a test can override any of
 * these defaults.
 */
const attribute = (type: string, changes: Partial<TicketAttribute> = {}): TicketAttribute => ({
  id: 1,
  property_id: 501,
  title: "Channel",
  required: 1,
  active: 1,
  type,
  ...changes,
});
/**
 * `predata` is a JSON text, not an array. Its only option has the value 0, to prove that a falsy
 * choice counts as filled.
 */
const optionsData = { predata: '[{"value":0,"text":"Friends"}]' };
/** 0 is a valid choice: the value of the first option. */
const validInputs: TicketInputs = { ...emptyInputs, type: 0, priority: 0, status: 0 };
/**
 * The defaults are valid, so a test passes only what it wants to have rejected.
 */
const errorOf = (inputs: TicketInputs, definitions: TicketAttribute[] = [], title = "A call") =>
  validateTicket(title, inputs, definitions, TextTables.en);

// Each step fills in one more input, so the error moves on to the next one in the order of the
// form.
test("the first missing input is reported", () => {
  expect(errorOf(emptyInputs, [], "")).toBe("Title can't be left blank");
  expect(errorOf(emptyInputs)).toBe("Type must be choosen");
  expect(errorOf({ ...emptyInputs, type: 0 })).toBe("Priority must be choosen");
  expect(errorOf({ ...emptyInputs, type: 0, priority: 0 })).toBe("Status must be choosen");
  expect(errorOf(validInputs)).toBeNull();
});

const address = {
  country: "Việt Nam",
  province: "Huế",
  district: "Phú Lộc",
  ward: "Lăng Cô",
  address: "12 Hải Vân",
};

// Each row has a name, the definition, the value and whether it is accepted. Unreadable options
// count like none at all: nothing could be chosen, so the missing choice must not block the
// ticket. An address of null is treated as one without fields and is rejected.
test.each<[string, TicketAttribute, unknown, boolean]>([
  ["an empty text", attribute("text"), "", false],
  ["a choice of 0", attribute("combobox", optionsData), 0, true],
  ["no choice", attribute("combobox", optionsData), undefined, false],
  ["no choice with unreadable options", attribute("combobox", { predata: "broken" }), undefined, true],
  ["a checkbox with everything unchecked", attribute("checkbox", optionsData), [], false],
  ["a checkbox without options", attribute("checkbox"), undefined, true],
  ["an address without its street", attribute("addressbox"), { ...address, address: "" }, false],
  ["an address without its ward", attribute("addressbox"), { ...address, ward: "" }, false],
  ["an address without its district", attribute("addressbox"), { ...address, district: "" }, false],
  ["a whole address", attribute("addressbox"), address, true],
  ["an address that is stored as null", attribute("addressbox"), null, false],
  ["an appointment without notes", attribute("appointment"), { date: "2027-01-02", time: "09:30" }, false],
  ["an inactive attribute", attribute("text", { active: 0 }), undefined, true],
  ["an unknown type", attribute("map"), undefined, true],
])("a required attribute counts as filled or not: %s", (_, definition, value, isAccepted) => {
  // The key 501 has to equal the `property_id` in `attribute`, otherwise the value would not be
  // found.
  const fault = errorOf({ ...validInputs, attributes: { 501: value } }, [definition]);
  expect(fault).toBe(isAccepted ? null : "The enquiry Channel can't be left blank");
});

test("a stored ticket is sent back unchanged, even without the definitions of its attributes", () => {
  const attributes = [
    { property_id: 501, data: ["a"] },
    { property_id: 502, data: "gone" },
  ];
  const ticket: Ticket = {
    id: 9,
    subject: "Late parcel",
    type: 2,
    priority: 3,
    status: 1,
    is_private: 1,
    note: "Call back",
    assigned: 1002,
    involves: null,
    attributes,
  };
  // The null stands for a colleague who was not loaded and has to be skipped in the search for the
  // name.
  const inputs = toTicketInputs(ticket, [{ uid: 1002, fullname: "Phạm Hoài Nam" }, null]);
  expect(inputs.assignUser?.fullname).toBe("Phạm Hoài Nam");
  const { id: _, ...stored } = ticket;
  // Without a related user, null becomes an empty string in the request. The attributes come from
  // the stored ticket because the definitions are null.
  expect(toTicketFields("Late parcel", inputs, null, ticket)).toEqual({ ...stored, involves: "" });
  // The form does not show inactive attributes, but an update keeps their values.
  const definitions = [attribute("checkbox", { active: 0 })];
  // Only 501 has a definition here, so its value is sent and the one of 502 is left out.
  expect(toTicketFields("Late parcel", inputs, definitions, ticket).attributes).toEqual([attributes[0]]);
});
