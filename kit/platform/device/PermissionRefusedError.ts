import type { Permission } from "./requestPermissionTypes";

/** The agent said no to something that the operation cannot do without. */
export class PermissionRefusedError extends Error {
  override name = "PermissionRefusedError";

  constructor(readonly permission: Permission) {
    super(`The permission ${permission} was refused`);
  }
}
