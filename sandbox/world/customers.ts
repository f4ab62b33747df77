import type { CallCenterContact } from "../../src/api/records/callCenter";
import type { SandboxContact } from "./contacts";
import { createRandom, createSamplePhone, lastDigits } from "./people";

/** A person whom the call center identifies by phone number. */
export interface Customer extends CallCenterContact {
  phone: string;
}

const customerCount = 140;

/** Finds a customer by phone number. If only a contact of a job has the number, adds the contact as a customer. */
export function findCustomer(
  { customers, contacts }: { customers: Customer[]; contacts: SandboxContact[] },
  phone: string,
): Customer | undefined {
  const existingCustomer = customers.find((customer) => customer.phone === phone);
  const contact = contacts.find(({ phone: number, fullname }) => phone && number === phone && fullname);
  return existingCustomer ?? (contact && addCustomer(customers, phone, contact.fullname));
}

export function addCustomer(customers: Customer[], phone: string, fullname: string): Customer {
  const customer = { id: (customers.at(-1)?.id ?? 0) + 1, phone, fullname };
  customers.push(customer);
  return customer;
}

export function createCustomers(): Customer[] {
  const random = createRandom(12);
  return Array.from({ length: customerCount }, (_, index) => ({
    id: 3001 + index,
    fullname: random.fullname(random.between(0, 1) === 1),
    phone: createSamplePhone(20001 + index, lastDigits[index % lastDigits.length] ?? 5),
  }));
}
