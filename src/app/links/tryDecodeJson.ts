/** Reads a JSON text. Returns nothing if it is none. */
export function tryDecodeJson(text = ''): unknown {
  try {
    return JSON.parse(text)
  } catch {
    return undefined
  }
}
