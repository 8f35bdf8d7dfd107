/* `npm start`: opens the hall on port 8080, or on the next one that is free. */
import { startHall } from '../hall/server';

let port = 8080;
while (true) {
  try {
    const { address } = await startHall({ port, pages: 'live' });
    console.log(address);
    break;
  } catch (error) {
    if ((error as NodeJS.ErrnoException).code !== 'EADDRINUSE') throw error;
    port += 1;
  }
}
