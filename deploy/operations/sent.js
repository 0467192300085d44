/** Marks the schema of a hand-written reader, which may read more than can be seen from outside. */
export const isOpen = Symbol()

const isDecimal = (value) => typeof value === 'number' && !Number.isInteger(value)
const isObject = (value) => typeof value === 'object' && !Array.isArray(value)
const one = (list) => (list.length > 1 ? list : list[0])

/**
 * Completes a reader's schema by the values that were sent: which of the accepted types they have, which fields are always there,
 * and what hand-written readers read. Adds to `differences` what the app doesn't read.
 */
export function complete(schema, sent, place, differences) {
  if (!sent.length) return schema
  if (schema.anyOf) return completeEach(schema.anyOf, sent, place, differences)
  const values = sent.filter((value) => value !== null)
  const orNull = values.length < sent.length ? [null] : []
  if (schema.enum) {
    const unknown = values.find((value) => !schema.enum.includes(value))
    if (unknown !== undefined) differences.add(`${place}: ${JSON.stringify(unknown)} is none of ${schema.enum}`)
    return { ...schema, enum: [...schema.enum, ...orNull] }
  }
  const accepted = [schema.type ?? []].flat()
  const number = accepted.includes('number') || values.some(isDecimal) ? 'number' : 'integer'
  const typeOf = (value) => (Array.isArray(value) ? 'array' : typeof value === 'number' ? number : typeof value)
  const types = [...new Set(values.map(typeOf))]
  const wrong = types.find((type) => !accepted.includes(type))
  if (schema.type && wrong && !schema[isOpen]) differences.add(`${place}: ${wrong}, but the app reads ${one(accepted)}`)

  const { properties, additionalProperties, items, ...rest } = schema
  const lists = values.filter(Array.isArray)
  const objects = values.filter(isObject)
  return {
    ...rest,
    type: one([...(types.length ? types : accepted), ...orNull.map(String)]),
    ...(lists.length ? { items: complete(items ?? {}, lists.flat(), `${place}[]`, differences) } : items && { items }),
    ...(objects.length ? completeFields(schema, objects, place, differences) : properties && { properties }),
  }
}

function completeFields({ properties, additionalProperties, [isOpen]: takesMore }, objects, place, differences) {
  const names = [...new Set(objects.flatMap(Object.keys))]
  if (!properties && (additionalProperties || names.every((name) => /^\d+$/.test(name)))) {
    const members = objects.flatMap(Object.values)
    return { additionalProperties: complete(additionalProperties ?? {}, members, `${place}.*`, differences) }
  }
  const unread = properties && !takesMore ? names.filter((name) => !(name in properties)) : []
  for (const name of unread) differences.add(`${place}.${name}: sent, but the app doesn't read it`)
  const fields = Object.entries({ ...Object.fromEntries(names.map((name) => [name, {}])), ...properties })
  const completed = fields.map(([name, field]) => {
    const sent = objects.filter((object) => name in object).map((object) => object[name])
    return [name, complete(field, sent, `${place}.${name}`, differences)]
  })
  return {
    properties: Object.fromEntries(completed),
    required: names.filter((name) => objects.every((object) => name in object)),
  }
}

/** For an operation with several readers. Each value belongs to the first one that can read it. */
function completeEach(schemas, sent, place, differences) {
  const readerOf = (value) =>
    schemas.find((schema) => {
      const own = new Set()
      complete(schema, [value], place, own)
      return !own.size
    }) ?? schemas[0]
  const completed = schemas.map((schema) => {
    const own = sent.filter((value) => readerOf(value) === schema)
    return complete(schema, own, place, differences)
  })
  return { anyOf: completed }
}
