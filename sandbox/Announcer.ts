import type { ServerResponse } from "node:http";

interface Announcement {
  id: number;
  event: "notice" | "update";
  content: unknown;
  /** The ids of the devices that receive the event; undefined for all devices. */
  devices?: ReadonlySet<string>;
}

interface Listener {
  device: string;
  response: ServerResponse;
}

const kept = 100;

/**
 * Sends push notifications and application updates to browsers as server-sent events, in place of the real
 * services. After a reconnect, a browser receives the events that it missed.
 */
export class Announcer {
  private listeners = new Set<Listener>();
  private announcements: Announcement[] = [];
  private count = 0;

  announce(event: Announcement["event"], content: unknown, devices?: ReadonlySet<string>): number {
    this.count += 1;
    const announcement = { id: this.count, event, content, devices };
    this.announcements.push(announcement);
    this.announcements.splice(0, this.announcements.length - kept);
    for (const listener of this.listeners) {
      this.tell(listener, announcement);
    }
    return announcement.id;
  }

  /** `lastEventId` is the last event that the browser has received; without it, only new events are sent. */
  listen(response: ServerResponse, device: string, after: number = this.count) {
    const listener = { device, response };
    this.listeners.add(listener);
    response.on("close", () => this.listeners.delete(listener));
    response.write(": connected\n\n");
    for (const announcement of this.announcements.filter(({ id }) => id > after)) {
      this.tell(listener, announcement);
    }
  }

  clear() {
    this.announcements = [];
  }

  close() {
    for (const { response } of this.listeners) {
      response.end();
    }
  }

  private tell({ device, response }: Listener, { id, event, content, devices }: Announcement) {
    if (!devices || devices.has(device)) {
      response.write(`id: ${id}\nevent: ${event}\ndata: ${JSON.stringify(content)}\n\n`);
    }
  }
}
