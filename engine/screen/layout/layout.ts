import { classes } from '../../tree/classes';
import { Cached } from '../nodes/cached';
import { Input } from '../nodes/input';
import { List } from '../nodes/list';
import { Panel } from '../nodes/panel';
import { Puppet } from '../nodes/puppet';
import { PressEffect } from '../touch/pressEffect';

/** The engine's other node types and scripts that layouts can name. Games register theirs in the same way. */
for (const [name, kind] of Object.entries({ Cached, Input, List, Panel, PressEffect, Puppet }))
  classes.register(name, kind);

export { createLayout, memberOf } from './builder';
export type { LayoutData, LayoutPath } from './layoutData';
export { loadBareLayout, loadLayout } from './loader';
