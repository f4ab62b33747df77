import type { Permission } from "./requestPermissionTypes";

/** The user has denied a permission that the operation requires. */
export class PermissionRefusedError extends Error {
  override name = "PermissionRefusedError";

  constructor(readonly permission: Permission) {
    super(`The permission ${permission} was refused`);
  }
}
