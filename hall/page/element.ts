/**
 * Gives the first match; the selector must have one, as null passes the cast.
 */
export function element<Kind extends HTMLElement = HTMLElement>(selector: string): Kind {
  return document.querySelector(selector) as Kind;
}
