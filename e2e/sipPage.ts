import { createServer } from "node:http";
import type { AddressInfo } from "node:net";
import { join } from "node:path";
import { build } from "esbuild";
import { SipServer } from "../sandbox/sip/SipServer";

export const sipUser = { name: "1001", password: "line password" };

export interface SipPage {
  url: string;
  sip: SipServer;
  close: () => Promise<void>;
}

/**
 * Serves a page with one SIP line, and a SIP server with simulated contacts that the line can call.
 *
 * @param delayFactor multiplies the times for which the contacts ring and talk, so that a value below 1 makes them faster
 */
export async function startSipPage(delayFactor: number): Promise<SipPage> {
  const { outputFiles } = await build({
    entryPoints: [join(__dirname, "sipPageEntry.ts")],
    bundle: true,
    write: false,
    logLevel: "error",
  });
  const page = `<!doctype html><meta charset="utf-8"><script>${outputFiles[0]?.text}</script>`;
  const server = createServer((_request, response) => {
    response.setHeader("Content-Type", "text/html").end(page);
  });
  await new Promise<void>((resolve) => server.listen(0, "127.0.0.1", resolve));
  const passwordOf = (user: string) => (user === sipUser.name ? sipUser.password : undefined);
  const sip = new SipServer({ server, path: "/sip", passwordOf, delayFactor });
  return {
    url: `http://127.0.0.1:${(server.address() as AddressInfo).port}`,
    sip,
    async close() {
      await sip.close();
      server.closeAllConnections();
      await new Promise((resolve) => server.close(resolve));
    },
  };
}
