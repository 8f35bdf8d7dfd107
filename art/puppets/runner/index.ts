/*
 * Merges three puppet tables into one; on a shared key, the later wins.
 */
import type { Puppet } from '../../kit/puppetParts';
import { faces } from './faces';
import { logo } from './logo';
import { prizes } from './prizes';

export const puppets: Record<string, Puppet> = { ...logo, ...faces, ...prizes };
