/** Marks the schema of a hand-written reader, which may read more than can be seen from outside. */
export const isOpen = Symbol('reads more')

/** Describes JSON, as in OpenAPI. */
export interface Schema {
  type?: string | string[]
  description?: string
  properties?: Record<string, Schema>
  required?: string[]
  additionalProperties?: Schema
  items?: Schema
  enum?: unknown[]
  anyOf?: Schema[]
  format?: string
  contentMediaType?: string
  contentSchema?: Schema
  [extra: `x-${string}`]: unknown
  [isOpen]?: boolean
}

const isDecimal = (value: unknown) => typeof value === 'number' && !Number.isInteger(value)
const isObject = (value: unknown): value is Record<string, unknown> => typeof value === 'object' && !Array.isArray(value)
const one = <T>(list: T[]) => (list.length > 1 ? list : list[0])

/**
 * Completes a reader's schema by the values that were sent: which of the accepted types they have, which fields are always there,
 * and what hand-written readers read. Adds to `differences` what the app doesn't read.
 */
export function complete(schema: Schema, sent: unknown[], place: string, differences: Set<string>): Schema {
  if (!sent.length) return schema
  const values = sent.filter((value) => value !== null)
  const orNull = values.length < sent.length ? [null] : []
  if (schema.enum) {
    const unknown = values.find((value) => !schema.enum?.includes(value))
    if (unknown !== undefined) differences.add(`${place}: ${JSON.stringify(unknown)} is none of ${schema.enum}`)
    return { ...schema, enum: [...schema.enum, ...orNull] }
  }
  const accepted = [schema.type ?? []].flat()
  const number = accepted.includes('number') || values.some(isDecimal) ? 'number' : 'integer'
  const typeOf = (value: unknown) => (Array.isArray(value) ? 'array' : typeof value === 'number' ? number : typeof value)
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

function completeFields(schema: Schema, objects: Record<string, unknown>[], place: string, differences: Set<string>): Schema {
  const { properties = {}, additionalProperties } = schema
  const names = [...new Set(objects.flatMap(Object.keys))]
  const isMap = schema.properties
    ? additionalProperties && !schema[isOpen]
    : additionalProperties || names.every((name) => /^\d+$/.test(name))
  const others = names.filter((name) => !(name in properties))
  if (schema.properties && !isMap && !schema[isOpen])
    for (const name of others) differences.add(`${place}.${name}: sent, but the app doesn't read it`)
  const completed = (name: string, field: Schema, of: string[]) => {
    const sent = objects.flatMap((object) => of.filter((name) => name in object).map((name) => object[name]))
    return complete(field, sent, `${place}.${name}`, differences)
  }
  const fields = Object.entries({ ...(isMap ? {} : Object.fromEntries(others.map((name) => [name, {}]))), ...properties })
  return {
    ...(isMap && { additionalProperties: completed('*', additionalProperties ?? {}, others) }),
    ...(fields.length && {
      properties: Object.fromEntries(fields.map(([name, field]) => [name, completed(name, field, [name])])),
      required: names.filter((name) => !(isMap && others.includes(name)) && objects.every((object) => name in object)),
    }),
  }
}
