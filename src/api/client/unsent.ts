import { writeUserLog } from '~/device/userLog'

/** By kind of record: the expected members that no record in the current response has had yet. */
let unsent: Map<object, string[]> | undefined
const logged = new Set<string>()

export function noteMissing(kind: object, names: string[]) {
  unsent?.set(kind, unsent.get(kind)?.filter((name) => names.includes(name)) ?? names)
}

/** Logs, once, each expected member that none of its records has. */
export function readNamingUnsent<T>(path: string, read: () => T) {
  unsent = new Map()
  try {
    return read()
  } finally {
    const names = new Set([...unsent.values()].flat().filter((name) => !logged.has(`${path} ${name}`)))
    for (const name of names) logged.add(`${path} ${name}`)
    if (names.size) writeUserLog(`${path} never sent ${[...names].join(', ')}`)
    unsent = undefined
  }
}
