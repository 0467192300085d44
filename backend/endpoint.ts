import { jsonToObject, jsonToStringMap } from '../src/api/client/read.ts'
import type { ApiRequest } from './ApiRequest.ts'

/** Fields that a request must have, for functions that several operations share: `({ ids }: Fields<'ids'>) => …`. */
export type Fields<Name extends string> = Record<Name, string | undefined>

/** Names of the fields in a request's type. A type for any fields has none. */
type NamesIn<Params> = Params extends unknown
  ? keyof { [Name in keyof Params as string extends Name ? never : Name]: unknown }
  : never

/**
 * Fields that the app sends to an operation, all as texts: `({ id }: FieldsOf<typeof userDelAddress>) => …`. Any request may have
 * `pay_src`: where the shopper found the item.
 */
export type FieldsOf<Operation extends (params: never, ...rest: never[]) => unknown> = Fields<
  Extract<NamesIn<Parameters<Operation>[0]>, string> | 'pay_src'
>

/**
 * Operations by their paths. Each takes the request's fields and returns the response's data. Name the fields by `FieldsOf`, so
 * that the compiler finds those that the app doesn't send.
 */
export type Endpoints = Record<string, Operation['respond']>
interface Operation {
  /** A method, since TypeScript then accepts operations that need certain fields. */
  respond(fields: object, call: ApiRequest): unknown
}

/** A record that the app reads, as the back end sends it. Fields may be missing, but the compiler finds misspelled ones. */
export type JsonOf<T> =
  T extends ReadonlyMap<string, infer Value>
    ? Record<string, JsonOf<Value>>
    : T extends readonly (infer Item)[]
      ? readonly JsonOf<Item>[]
      : T extends object
        ? { [Name in keyof T]?: JsonOf<T[Name]> }
        : T

/** Data that the app reads from an operation's response: `(_, { user }): ResponseOf<typeof userGetAddress> => …`. */
export type ResponseOf<Operation extends (...params: never[]) => Promise<unknown>> = JsonOf<Awaited<ReturnType<Operation>>>

/** An operation throws this to refuse a request. The app shows the message to the user. */
export class Refusal extends Error {
  constructor(
    readonly code: number,
    message: string,
    readonly data: unknown = null,
  ) {
    super(message)
  }
}

/** Refuses a request for something that doesn't exist: `findGoods(pid) ?? refuse(3002, '商品不存在')`. */
export function refuse(...why: ConstructorParameters<typeof Refusal>): never {
  throw new Refusal(...why)
}

/** An operation throws this to ask the shopper first. If they agree, the app sends the request again with `params` added. */
export const confirmationNeeded = (content: string, params: Record<string, string | number>, confirmText = '继续') =>
  new Refusal(4300, content, {
    type: 'pop',
    body: {
      content,
      buttons: [
        { type: 'cancel', text: '取消' },
        { type: 'confirm', text: confirmText, params },
      ],
    },
  })

/** Whether a field says yes. The app writes that as "true" or "1". */
export const isYes = (text?: string) => text === 'true' || text === '1'

function parseJson(json = ''): unknown {
  try {
    return JSON.parse(json)
  } catch {
    return undefined
  }
}

/** Returns an empty list for any other text. */
export function parseList(json?: string): unknown[] {
  const list = parseJson(json)
  return Array.isArray(list) ? list : []
}

export const parseObject = (json?: string) => jsonToObject(parseJson(json)) ?? {}

export const parseFields = (json?: string): Partial<Record<string, string>> =>
  Object.fromEntries(jsonToStringMap(parseJson(json)))

/** Refuses an empty list with `hint`, which says what to choose. */
export function parseIds(json: string | undefined, hint: string, code = 1) {
  const ids = [...new Set(parseList(json).map(String))]
  if (!ids.length) throw new Refusal(code, hint)
  return ids
}
