const memberOrder = Symbol('the order in which the members were sent')
const mark = '\u2063'
const needsCare = /"\d+"\s*:|[:,[]\s*-?\d{16}/
const token = /"[^"\\]*(?:\\.[^"\\]*)*"(?:\s*:)?|-?\d+(?:\.\d+)?(?:[eE][+-]?\d+)?/gs

/**
 * Parses a response like `JSON.parse`, but keeps the order of members whose names are numbers (see `membersOf`), and all digits
 * of long ids, which become texts.
 */
export function parseResponse(text: string): unknown {
  if (!needsCare.test(text)) return JSON.parse(text)
  const markedText = text.replace(token, (match) => {
    if (match.startsWith('"')) return /^"\d+"\s*:$/.test(match) ? `"${mark}${match.slice(1)}` : match
    return /^-?\d{16,}$/.test(match) && !Number.isSafeInteger(Number(match)) ? `"${match}"` : match
  })
  return JSON.parse(markedText, (_, value) => {
    if (typeof value !== 'object' || value === null || Array.isArray(value)) return value
    const names = Object.keys(value)
    if (!names.some((name) => name.startsWith(mark))) return value
    const members = names.map((name) => [name.replace(mark, ''), value[name]] as const)
    return Object.defineProperty(Object.fromEntries(members), memberOrder, { value: members.map(([name]) => name) })
  })
}

/** The members of an object in the order in which the back end sent them. */
export function membersOf(object: object): [name: string, value: unknown][] {
  const source = object as Record<string | symbol, unknown>
  const names = (source[memberOrder] as string[] | undefined) ?? Object.keys(object)
  return [...new Set(names)].map((name) => [name, source[name]])
}
