import { createConnection, createServer, type Socket } from 'node:net';
import { setTimeout as wait } from 'node:timers/promises';

/** A slow connection to a local server: all answers together arrive at so many bytes a second. */
export async function openSlowLine(serverPort: number, bytesPerSecond: number) {
  const sockets = new Set<Socket>();
  let freeAt = 0; // the time when the line will have carried all that it was given
  const line = createServer((phone) => {
    const server = createConnection(serverPort, '127.0.0.1');
    for (const [socket, other] of [
      [phone, server],
      [server, phone],
    ]) {
      sockets.add(socket);
      socket.on('error', () => other.destroy());
      socket.on('close', () => sockets.delete(socket));
    }
    phone.pipe(server);
    void carry(server, phone);
  });

  async function carry(from: Socket, to: Socket): Promise<void> {
    try {
      for await (const bytes of from) {
        freeAt = Math.max(freeAt, performance.now()) + (bytes.length / bytesPerSecond) * 1000;
        await wait(freeAt - performance.now());
        to.write(bytes);
      }
    } catch {
      // the server has hung up
    }
    to.end();
  }

  await new Promise<void>((done) => line.listen(0, '127.0.0.1', done));
  return {
    port: (line.address() as { port: number }).port,
    close: () => {
      for (const socket of sockets) socket.destroy();
      line.close();
    },
  };
}
