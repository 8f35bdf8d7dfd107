import { classes } from '../tree/classes';
import { Cached } from './cached';
import { Input } from './input';
import { List } from './list';
import { Panel } from './panel';
import { Puppet } from './puppet';

/** Others register their kinds of nodes in the same way. */
for (const [name, kind] of Object.entries({ Cached, Input, List, Panel, Puppet })) classes.register(name, kind);

export { createLayout, type Layout, type LayoutData, loadBareLayout, loadLayout, type ScriptData } from './builder';
