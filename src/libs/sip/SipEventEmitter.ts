import { runListener } from "kit/sdk/runListener";

// The name of an event decides the types of its error and result.
// biome-ignore lint/suspicious/noExplicitAny: each caller of `listen` knows its event's result
type Handler = (error: any, result: any) => void;

export class SipEventEmitter {
  private readonly list = new Map<string, Map<number, Handler>>();
  private id = Date.now();

  /** Returns a timestamp, increased if necessary, so that ids are unique and ascending. */
  getId(): number {
    this.id = Math.max(Date.now(), this.id + 1);
    return this.id;
  }

  trigger({ name, error = null, result = null }: { name: string; error?: unknown; result?: unknown }): void {
    const handlers = this.list.get(name);
    for (const id of [...(handlers?.keys() ?? [])]) {
      const handler = handlers?.get(id);
      if (handler) runListener(handler, error, result);
    }
  }

  listen({ name, handler }: { name: string; handler: Handler }): () => void {
    const handlers = this.list.get(name) ?? new Map<number, Handler>();
    this.list.set(name, handlers);
    const id = this.getId();
    handlers.set(id, handler);
    return () => this.unlisten({ name, id });
  }

  unlisten({ name, id }: { name: string; id: number }): void {
    const handlers = this.list.get(name);
    handlers?.delete(id);
    if (handlers?.size === 0) this.list.delete(name);
  }
}
