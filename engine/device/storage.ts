/**
 * Local storage: texts by key, shared by all pages of the app. Where the phone refuses (no storage, storage
 * full), a value lives as long as the page, and nothing breaks.
 */
export const storage = {
  get(key: string): string | null {
    if (unsaved.has(key)) return unsaved.get(key) ?? null;
    const text = attempt(() => localStorage.getItem(key));
    return text === REFUSED ? null : text;
  },

  set(key: string, text: string): void {
    unsaved.delete(key);
    if (attempt(() => localStorage.setItem(key, text)) === REFUSED) unsaved.set(key, text);
  },

  remove(key: string): void {
    unsaved.delete(key);
    if (attempt(() => localStorage.removeItem(key)) === REFUSED) unsaved.set(key, null);
  },

  clear(): void {
    unsaved.clear();
    attempt(() => localStorage.clear());
  },

  /** A value written by `setJSON`; null when there is none or when it can't be read. */
  getJSON<Kind>(key: string): Kind | null {
    try {
      return JSON.parse(storage.get(key) ?? 'null');
    } catch {
      return null;
    }
  },

  setJSON(key: string, value: unknown): void {
    storage.set(key, JSON.stringify(value));
  },
};

/** Values that could not be stored; null stands for a removed value. */
const unsaved = new Map<string, string | null>();

const REFUSED = Symbol('refused');

function attempt<Answer>(access: () => Answer): Answer | typeof REFUSED {
  try {
    return access();
  } catch {
    return REFUSED;
  }
}
