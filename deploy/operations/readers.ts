// Replaces src/api/client/read.ts in operations.test.ts, with the same exports. These readers read nothing, but say what the real
// ones accept.
import { isOpen, type Schema } from './sent'
import { codesOf, commentsOn } from './source'

interface Read {
  (json: unknown, envelope: Record<string, unknown>): unknown
  schema?: () => Schema
}

/** Given to hand-written readers, to see which of the readers below they pass it on to. */
const response = { any: 'member' }
let passedOn: (() => Schema)[] = []

/** The schema is made late, since a reader may name others that are declared below it. */
function accepts(schema: () => Schema): Read {
  const read = (json: unknown) => {
    if (json === response) passedOn.push(schema)
    return {}
  }
  return Object.assign(read, { schema })
}

const above: Read[] = []

export function schemaOf(read: Read): Schema {
  // A reader of trees names itself.
  if (above.includes(read)) return {}
  above.push(read)
  const schema = read.schema?.() ?? { ...joined(schemasWithin(read)), [isOpen]: true }
  above.pop()
  return schema
}

function schemasWithin(read: Read) {
  passedOn = []
  try {
    read(response, {})
  } catch {
    // It can't go on with what the readers below return.
  }
  return passedOn.map((schema) => schema())
}

/** Joins what several readers read of the same value. */
export const joined = (schemas: Schema[]) => schemas.reduce(join, {})

function join(a: Schema, b: Schema): Schema {
  const properties = Object.entries(b.properties ?? {}).map(([name, field]) => [name, join(a.properties?.[name] ?? {}, field)])
  return {
    ...a,
    ...b,
    ...(a.properties && { type: a.type, properties: { ...a.properties, ...Object.fromEntries(properties) } }),
    ...(a.items && b.items && { items: join(a.items, b.items) }),
  }
}

const type = (...types: string[]) => accepts(() => ({ type: types.length > 1 ? types : types[0] }))
const listOfType = (type: string) => accepts(() => ({ type: 'array', items: { type } }))

export const jsonToString = type('string')
export const jsonToStringOrNone = jsonToString
export const parseHexColor = jsonToString
export const jsonToId = type('string', 'integer')
export const jsonToInt = type('integer')
export const jsonToIntOrNone = jsonToInt
export const jsonToDouble = type('number')
export const jsonToDoubleOrNone = jsonToDouble
export const jsonToBool = type('boolean')
export const yesUnlessSent = jsonToBool
export const jsonToFlag = type('integer', 'boolean')
export const isSet = jsonToFlag
export const jsonToStringList = listOfType('string')
export const jsonToPictures = jsonToStringList
export const jsonToIntList = listOfType('integer')
export const jsonToStringMap = accepts(() => ({ type: 'object', additionalProperties: { type: 'string' } }))
export const jsonToObject = (json: unknown) => json
export const itemsAsSent = type('array')

export const record = (fields: Record<string, Read>) =>
  accepts(() => {
    const comments = commentsOn(fields)
    const properties = Object.entries(fields).map(([name, read]) => [name, { ...schemaOf(read), ...comments[name] }])
    return { type: 'object', properties: Object.fromEntries(properties) }
  })
export const member = (name: string, read: Read) => accepts(() => ({ type: 'object', properties: { [name]: schemaOf(read) } }))
export const listOf = (read: Read) => accepts(() => ({ type: 'array', items: schemaOf(read) }))
export const listOrMembersOf = (read: Read) =>
  accepts(() => {
    const items = schemaOf(read)
    return { type: ['array', 'object'], items, additionalProperties: items }
  })
export const oneOf = (list: readonly string[] | Record<string, string | number>) => accepts(() => codesOf(list))

/** These differ from the reader that they are given only in what they do about missing or wrong values. */
const same = (read: Read) => read

export {
  same as defaultsUnlessSent,
  same as ifSent,
  same as nonEmpty,
  same as orEmpty,
  same as orNone,
  same as readLater,
  same as required,
  same as requiredList,
  same as requiredOrEmpty,
  same as withDefault,
}
export const within = (_min: number, _max: number, read = jsonToDouble) => read
