/* The worker that a game's page starts before anything else. It answers each message with the next files of the pack. */
import { Unpacker } from './unpacker';

const unpacker = new Unpacker('start.pack');

addEventListener('message', async () => {
  const delivery = await unpacker.deliver();
  postMessage(delivery, { transfer: [...delivery.files.values()].map(({ buffer }) => buffer) });
});
