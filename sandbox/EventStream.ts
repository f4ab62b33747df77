import type { ServerResponse } from "node:http";

interface ServerEvent {
  id: number;
  event: "notice" | "update";
  content: unknown;
  /** The ids of the devices that receive the event; undefined for all devices. */
  devices?: ReadonlySet<string>;
}

interface Subscriber {
  device: string;
  response: ServerResponse;
}

const MAX_STORED_EVENTS = 100;

/**
 * Sends push notifications and application updates to browsers as server-sent events, in place of the real
 * services. After a reconnect, a browser receives the events that it missed.
 */
export class EventStream {
  private subscribers = new Set<Subscriber>();
  private storedEvents: ServerEvent[] = [];
  private latestId = 0;

  publish(event: ServerEvent["event"], content: unknown, devices?: ReadonlySet<string>): number {
    this.latestId += 1;
    const serverEvent = { id: this.latestId, event, content, devices };
    this.storedEvents.push(serverEvent);
    this.storedEvents.splice(0, this.storedEvents.length - MAX_STORED_EVENTS);
    for (const subscriber of this.subscribers) {
      this.writeEvent(subscriber, serverEvent);
    }
    return serverEvent.id;
  }

  /** `lastEventId` is the last event that the browser has received; without it, only new events are sent. */
  subscribe(response: ServerResponse, device: string, lastEventId: number = this.latestId) {
    const subscriber = { device, response };
    this.subscribers.add(subscriber);
    response.on("close", () => this.subscribers.delete(subscriber));
    response.write(": connected\n\n");
    for (const serverEvent of this.storedEvents.filter(({ id }) => id > lastEventId)) {
      this.writeEvent(subscriber, serverEvent);
    }
  }

  clear() {
    this.storedEvents = [];
  }

  close() {
    for (const { response } of this.subscribers) {
      response.end();
    }
  }

  private writeEvent({ device, response }: Subscriber, { id, event, content, devices }: ServerEvent) {
    if (!devices || devices.has(device)) {
      response.write(`id: ${id}\nevent: ${event}\ndata: ${JSON.stringify(content)}\n\n`);
    }
  }
}
