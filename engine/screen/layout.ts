import { classes } from '../tree/classes';
import { Box } from './box';
import { Digits } from './digits';
import { Input } from './input';
import { Label } from './label';
import { List } from './list';
import { Panel } from './panel';
import { Picture } from './picture';
import { Puppet } from './puppet';
import { Shape } from './shape';

/** The kinds of nodes that every layout can name. Others register theirs in the same way. */
const kinds = { Box, Digits, Input, Label, List, Panel, Picture, Puppet, Shape };
for (const [name, kind] of Object.entries(kinds)) classes.register(name, kind);

export { createLayout, type Layout, type LayoutData, loadLayout, type ScriptData } from './builder';
