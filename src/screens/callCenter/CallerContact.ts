import { SnapshotSource } from "kit/sdk/SnapshotSource";
import { createCallCenterContact, findCallCenterContact } from "../../api/callCenter";
import type { CallCenterContact } from "../../api/records/callCenter";

/** Who is on the other end of a call. A number that nobody is known by becomes a contact of its own. */
export class CallerContact extends SnapshotSource<{ contact: CallCenterContact | null }> {
  private search: Promise<CallCenterContact | null> | null = null;

  /** @param phone empty when the caller keeps the number secret: then nobody is looked for */
  constructor(
    private readonly token: string,
    readonly phone: string,
    private readonly onFailed = () => {},
  ) {
    super({ contact: null });
  }

  /** Looks again as long as nobody was found, once at a time. Never rejects. */
  find(): Promise<CallCenterContact | null> {
    this.search ??= this.ask()
      .catch(() => {
        this.onFailed();
        return null;
      })
      .finally(() => {
        this.search = null;
      });
    return this.search;
  }

  private async ask(): Promise<CallCenterContact | null> {
    if (this.snapshot.contact || !this.phone) return this.snapshot.contact;
    const { token, phone } = this;
    const { data: known } = await findCallCenterContact(token, phone);
    const contact = known?.id
      ? known
      : (await createCallCenterContact(token, { phone, fullname: phone })).data;
    this.change({ contact });
    return contact;
  }
}
