import type { Summary } from '~backend/exchanges'
import { complete, isOpen, type Schema } from './sent'
import type { Operation } from './source'

/** A response in the end-to-end test of a first order. The order has a `status`, and so has each tab of the list of orders. */
export interface RecordedResponse {
  path: string
  status?: string
  response: Envelope
}
type Envelope = { code?: unknown; data?: unknown }

/** The AI host sends some responses as a text inside another one. The app also reads them without that. */
const unpacked = ({ response }: { response: Envelope }): Envelope =>
  typeof response.data === 'string' && response.data.startsWith('{"code"') ? JSON.parse(response.data) : response

/** The mock back end's hosts and pictures, and what they are in samples. */
const names = [
  [/"\/(?=(picture|media)\/)/g, '"https://img.shop.example/'],
  [/\bmall\.test/g, 'example.com'],
  [/\bmall-web\.test/g, 'example.org'],
] as const
const withPublicNames = (text: string) => names.reduce((text, [from, to]) => text.replace(from, to), text)

/** A response with three entries in each list, a card of each type, one host, and the only payment that works everywhere. */
const sampleOf = (response: Envelope) =>
  JSON.parse(withPublicNames(JSON.stringify(response)), (name, value) => {
    if (name === 'api_host_list') return ['mapi.example.com']
    if (name === 'pay_type_list')
      return value
        .filter((way: object) => 'pay_type' in way && way.pay_type === 'alipay')
        .map((way: object) => ({ ...way, selected: true }))
    if (name === 'card_list') return [...new Map(value.map((card: { type: string }) => [card.type, card])).values()]
    return Array.isArray(value) ? value.slice(0, 3) : value
  })

/**
 * The first order's response, from the start for guests and from the end for users, or a response from the unit tests. The order
 * has a sample for each status, and the list of orders for each tab.
 */
function samplesOf(sent: Summary[], recorded: RecordedResponse[], needsSession: boolean) {
  const samples = (recorded.length ? recorded : sent).map((exchange) => sampleOf(unpacked(exchange)))
  const byStatus = samples.flatMap((value, at) =>
    recorded[at]?.status ? [[`order_status=${recorded[at].status}`, { value }]] : [],
  )
  if (byStatus.length) return { examples: Object.fromEntries(byStatus.reverse()) }
  const longest = samples.reduce((a, b) => (JSON.stringify(b).length > JSON.stringify(a).length ? b : a))
  return { example: recorded.length ? samples.at(needsSession ? -1 : 0) : longest }
}

function schemaOfResponse(path: string, data: Schema, responses: Envelope[], differences: Set<string>) {
  const envelope = { type: 'object', properties: { code: { type: 'integer' }, msg: { type: 'string' }, data } }
  // The other hosts send more than that, or something else.
  const isApi = responses.every((response) => Object.keys(response).join() === 'code,msg,data')
  return complete({ ...envelope, [isOpen]: !isApi }, responses, path, differences)
}

/** Browsers let no page without https set a cookie with such a name. */
const sessionCookie = '__Secure-session'

export interface DescribedOperation extends Operation {
  path: string
  /** What the app reads. */
  read: Schema
  sent: Summary[]
  recorded: RecordedResponse[]
}

/** In a query or a form, lists and records are sent as JSON texts. */
const asText = ({ description, anyOf, ...schema }: Schema): Schema => ({
  ...(schema.type === 'array' || schema.type === 'object'
    ? { type: 'string', contentMediaType: 'application/json', contentSchema: schema }
    : schema),
  anyOf: anyOf?.map(asText),
  description,
})

/** `retryIfLost` adds it to what an operation sends, so its type doesn't name it. */
const requestId: Schema = {
  type: 'string',
  description: 'Names what the user wants done once. If it comes again, do nothing and repeat the first response.',
}

export function describeOperation(
  { path, folder, name, description, fields, read, sent, recorded }: DescribedOperation,
  differences: Set<string>,
) {
  const [{ host, body, type }] = sent as [Summary]
  const needsSession = sent.some((exchange) => exchange.needsSession)
  // Some fields only tell the app what to reload.
  const required = fields.required?.filter((field) => sent.some((exchange) => exchange.fields.includes(field))) ?? []
  const hasRequestId = sent.some((exchange) => exchange.fields.includes('request_id'))
  const properties = Object.entries({ ...fields.properties, ...(hasRequestId && { request_id: requestId }) }).map(
    ([name, schema]) => [name, body === 'application/json' ? schema : asText(schema)] as const,
  )
  const parameters = properties.map(([name, { description, ...schema }]) => ({
    name,
    in: 'query',
    required: required.includes(name),
    schema,
    description,
  }))
  const cookie = sent.find(({ session }) => session !== undefined)?.session
  const setCookie = `${sessionCookie}=${cookie ? '7d0f2c; Max-Age=31536000' : '; Max-Age=0'}; Path=/; Secure; HttpOnly`
  const content = type.includes('json')
    ? {
        schema: schemaOfResponse(path, read, [...sent, ...recorded].map(unpacked), differences),
        ...samplesOf(sent, recorded, needsSession),
      }
    : {}
  const operation = {
    operationId: path.slice(1).replaceAll('/', '_'),
    tags: [recorded.length ? 'first order' : folder],
    summary: name,
    description,
    ...(!host.startsWith('mapi.') && { servers: [{ url: `https://${withPublicNames(host)}` }] }),
    ...(!needsSession && { security: [] }),
    ...(body
      ? { requestBody: { content: { [body]: { schema: { ...fields, properties: Object.fromEntries(properties), required } } } } }
      : { parameters }),
    responses: {
      200: {
        description: 'A refusal has another code than 0.',
        ...(cookie !== undefined && { headers: { 'Set-Cookie': { schema: { type: 'string' }, example: setCookie } } }),
        content: { [type]: content },
      },
    },
  }
  return { [body ? 'post' : 'get']: operation }
}

export const openApi = {
  openapi: '3.1.0',
  info: { title: 'Back end', version: '1' },
  servers: [{ url: 'https://mapi.example.com' }],
  security: [{ session: [] }],
  components: { securitySchemes: { session: { type: 'apiKey', in: 'cookie', name: sessionCookie } } },
}
