import { writeUserLog } from '~/device/userLog'

/** For each kind of record in the answer that is just being read: the expected members that none of its records has had so far. */
let unsent: Map<object, string[]> | undefined
const told = new Set<string>()

/** Notes what a record lacks. */
export function noteLacks(kind: object, names: string[]) {
  unsent?.set(kind, unsent.get(kind)?.filter((name) => names.includes(name)) ?? names)
}

/** Reads the answer of an operation. The log names, once, each expected member that the back end has sent in none of the answer's records. */
export function readNamingUnsent<T>(path: string, read: () => T) {
  unsent = new Map()
  try {
    return read()
  } finally {
    const names = new Set([...unsent.values()].flat().filter((name) => !told.has(`${path} ${name}`)))
    for (const name of names) told.add(`${path} ${name}`)
    if (names.size) writeUserLog(`${path} never sent ${[...names].join(', ')}`)
    unsent = undefined
  }
}
