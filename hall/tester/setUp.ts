/* Runs before each file of browser tests. */
import { afterAll } from 'vitest';
import { shareBrowser } from '../phone';

afterAll(shareBrowser());
