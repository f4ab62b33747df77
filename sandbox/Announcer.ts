import type { ServerResponse } from "node:http";

interface Announcement {
  id: number;
  event: "notice" | "update";
  content: unknown;
  /** Only these devices hear of it; without it, all. */
  devices?: ReadonlySet<string>;
}

interface Listener {
  device: string;
  response: ServerResponse;
}

const kept = 100;

/**
 * Takes the place of the push and update services for browsers: server-sent events, which a browser opens
 * again by itself and which go on after the last one that it saw.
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

  /** `after` is the last announcement that the listener knows; without it only new ones come. */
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
