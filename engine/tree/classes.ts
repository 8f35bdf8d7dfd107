/**
 * Classes by name, for layouts and prefabs, which are files and can only name them. The names are source paths; with or
 * without the source file's extension they mean the same class.
 */
export const classes = {
  register(name: string, type: Constructor): void {
    known.set(plain(name), type);
  },

  find(name: string): Constructor | undefined {
    const type = known.get(plain(name));
    if (!type && !missed.has(name)) {
      missed.add(name);
      console.warn(`No class is registered as "${name}".`);
    }
    return type;
  },
};

// biome-ignore lint/suspicious/noExplicitAny: the caller knows what it registered
export type Constructor<Type = any> = new (...options: any[]) => Type;

/** A class as `instanceof` takes it; it may be abstract. */
export type Class<Type> = abstract new (...options: never[]) => Type;

const known = new Map<string, Constructor>();
const missed = new Set<string>();

function plain(name: string): string {
  return name.replace(/\.[jt]s$/, '');
}
