/** The address with `query` added to it, or nothing when it isn't one of the web: `javascript:` and the like open nowhere. */
export function webAddress(text: string, query: Record<string, string> = {}) {
  try {
    const url = new URL(text)
    if (!/^https?:$/.test(url.protocol)) return undefined
    if (!Object.keys(query).length) return text
    for (const [name, value] of Object.entries(query)) url.searchParams.set(name, value)
    return url.href
  } catch {
    return undefined
  }
}
