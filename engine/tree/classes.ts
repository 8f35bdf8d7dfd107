/**
 * The class registry: layouts and prefabs are files, and name their classes by text. The names are source paths; with or
 * without the source file's extension they mean the same class.
 */
export const classes = {
  register(name: string, type: Constructor): void {
    registry.set(withoutExtension(name), type);
  },

  find(name: string): Constructor | undefined {
    const type = registry.get(withoutExtension(name));
    if (!type && !warned.has(name)) {
      warned.add(name);
      console.warn(`No class is registered as "${name}".`);
    }
    return type;
  },
};

// biome-ignore lint/suspicious/noExplicitAny: the caller knows what it registered
export type Constructor<Type = any> = new (...options: any[]) => Type;

/** A class as `instanceof` takes it; it may be abstract. */
export type Class<Type> = abstract new (...options: never[]) => Type;

const registry = new Map<string, Constructor>();
const warned = new Set<string>();

function withoutExtension(name: string): string {
  return name.replace(/\.[jt]s$/, '');
}
