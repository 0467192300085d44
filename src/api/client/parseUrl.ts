/** Undefined if the URL is invalid. A relative one needs a `base`. */
export function parseUrl(url: string, base?: string) {
  try {
    return new URL(url, base)
  } catch {
    return undefined
  }
}
