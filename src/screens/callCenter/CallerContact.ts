import { SnapshotSource } from "kit/sdk/SnapshotSource";
import { createCallCenterContact, findCallCenterContact } from "../../api/callCenter";
import type { CallCenterContact } from "../../api/records/callCenter";

/** Finds the contact record of a customer by phone number. Creates one if the number is unknown. */
export class CallerContact extends SnapshotSource<{ contact: CallCenterContact | null }> {
  private pendingSearch: Promise<CallCenterContact | null> | null = null;

  /** @param phone empty if the caller withholds the number; then there is no search */
  constructor(
    private readonly token: string,
    readonly phone: string,
    private readonly onFailed = () => {},
  ) {
    super({ contact: null });
  }

  /**
   * Resolves with the contact; null if the request fails or there is no number. Never rejects. During a search, `find`
   * returns the promise of that search. After a failed search, it starts a new one.
   */
  find(): Promise<CallCenterContact | null> {
    this.pendingSearch ??= this.findOrCreate()
      .catch(() => {
        this.onFailed();
        return null;
      })
      .finally(() => {
        this.pendingSearch = null;
      });
    return this.pendingSearch;
  }

  private async findOrCreate(): Promise<CallCenterContact | null> {
    if (this.snapshot.contact || !this.phone) return this.snapshot.contact;
    const { token, phone } = this;
    const { data: foundContact } = await findCallCenterContact(token, phone);
    const contact = foundContact?.id
      ? foundContact
      : (await createCallCenterContact(token, { phone, fullname: phone })).data;
    this.change({ contact });
    return contact;
  }
}
