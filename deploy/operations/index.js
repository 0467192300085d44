// Writes dist/operations.json, an OpenAPI description of the back end: `npm run operations`. It says what the app asks and reads,
// according to src/api/, and what the mock back end sends, according to the tests. Fails if these differ.
import { existsSync, mkdirSync, readdirSync, readFileSync, renameSync, writeFileSync } from 'node:fs'
import { isCallExpression, isVariableStatement } from 'typescript/ast'
import { API, SignatureKind, SymbolFlags, TypeFlags } from 'typescript/sync'
import { commentOn, readersOf } from './readers.js'
import { complete, isOpen } from './sent.js'

const readJson = (file) => JSON.parse(readFileSync(file, 'utf8'))

function byPath(exchanges) {
  const paths = new Map()
  for (const exchange of exchanges) paths.set(exchange.path, [...(paths.get(exchange.path) ?? []), exchange])
  return paths
}
mkdirSync('dist/exchanges', { recursive: true })
/** Files of tests that still exist. */
const files = readdirSync('dist/exchanges').filter((file) => existsSync(decodeURIComponent(file.replace(/\.json$/, ''))))
/** What the unit tests have asked, and the responses, by path. */
const exchanges = byPath(files.flatMap((file) => readJson(`dist/exchanges/${file}`)))

const api = new API()
const [project] = api.createSnapshot({ openFiles: ['src/api/client/request.ts'] }).getProjects()
const { checker, program } = project
const { schemaRead, codesNamedBy } = readersOf(project)

const none = TypeFlags.Any | TypeFlags.Unknown | TypeFlags.Void | TypeFlags.Undefined | TypeFlags.Null
const withDescription = (schema, description) => (description ? { ...schema, description } : schema)

/** The schema of something that the app sends. */
function schemaOfType(type, above = []) {
  if (type.flags & none || above.includes(type.id)) return {}
  if (type.flags & TypeFlags.BooleanLike) return { type: 'boolean' }
  if (type.isUnionType()) return schemaOfUnion(type, above)
  if (type.isLiteralType()) return { const: type.value }
  if (type.flags & TypeFlags.StringLike) return { type: 'string' }
  if (type.flags & TypeFlags.NumberLike) return { type: 'number' }
  const inside = [...above, type.id]
  if (checker.isArrayType(type)) return { type: 'array', items: schemaOfType(checker.getTypeArguments(type)[0], inside) }
  return schemaOfRecord(type, inside)
}

function schemaOfUnion(type, above) {
  const kinds = type.getTypes().filter(({ flags }) => !(flags & none))
  if (kinds.every(({ value }) => ['string', 'number'].includes(typeof value))) return { enum: kinds.map(({ value }) => value) }
  const schemas = new Set(kinds.map((kind) => JSON.stringify(schemaOfType(kind, above))))
  const anyOf = [...schemas].map((schema) => JSON.parse(schema))
  return anyOf.length > 1 ? { anyOf } : anyOf[0]
}

const upload = { type: 'object', properties: { file: { type: 'string', format: 'binary' } }, required: ['file'] }

function schemaOfRecord(type, above = []) {
  if (type.getSymbol()?.name === 'Blob') return upload
  const fields = checker.getPropertiesOfType(type)
  const properties = fields.map((field) => {
    const codes = codesNamedBy(field.declarations?.[0]?.resolve(project)?.type)
    const schema = codes ?? schemaOfType(checker.getTypeOfSymbol(field), above)
    return [field.name, withDescription(schema, field.getDocumentationComment(checker))]
  })
  const required = fields.filter(({ flags }) => !(flags & SymbolFlags.Optional)).map(({ name }) => name)
  return { type: 'object', properties: Object.fromEntries(properties), required }
}

/** The type of the fields that a call such as `get<Params, Response>('/Cart/getList', cartList)` will send. */
function typeOfFields(call) {
  const [send] = checker.getSignaturesOfType(checker.getTypeAtLocation(call), SignatureKind.Call)
  if (send) return send.parameters.length ? checker.getParameterType(send, 0) : undefined
  // A request that is sent at once: `sendApiRequest('/Activity/click', { method: 'POST', params })`.
  const options = checker.getTypeAtLocation(call.arguments.at(-1))
  const typeOf = (name) => {
    const option = checker.getPropertiesOfType(options).find((option) => option.name === name)
    const type = option && checker.getTypeOfSymbol(option)
    return type && !(type.flags & TypeFlags.String) ? type : undefined
  }
  return typeOf('params') ?? typeOf('data') ?? typeOf('extraCommonParams') ?? options
}

const nameOf = (statement) =>
  (isVariableStatement(statement) ? statement.declarationList.declarations[0] : statement).name?.getText()

/** Codes in `src/api/` by the names that comments give them, such as `orderHolds`. */
const constants = new Map()
function noteConstant(statement) {
  if (!isVariableStatement(statement)) return
  const value = statement.declarationList.declarations[0].initializer?.getText().replace(/(\/\*.*?\*\/|\s)+/gs, ' ')
  if (/^[\d{[][^(]*$/.test(value)) constants.set(nameOf(statement), value.replace(/ as const$/, ''))
}
/** Adds the codes to comments that name them, since readers of the description don't see the code. */
const withCodes = (key, value) =>
  key === 'description' && typeof value === 'string'
    ? value.replace(/`(\w+)[\w.]*`/g, (text, name) => (constants.has(name) ? `${text} ${constants.get(name)}` : text))
    : value

/** What the app sends and reads, by path. */
const asked = new Map()
for (const name of program.getSourceFileNames()) {
  const folder = name.match(/\/src\/api\/(?!client)(\w+)\/\w+\.ts$/)?.[1]
  if (!folder) continue
  const visit = (node, statement) => {
    const path = isCallExpression(node) && node.arguments[0] && checker.getTypeAtLocation(node.arguments[0]).value
    if (/^(\/\w+)+$/.test(path)) {
      const type = typeOfFields(node)
      asked.set(path, {
        folder,
        name: nameOf(statement),
        comment: commentOn(statement),
        fields: type ? schemaOfRecord(type) : { properties: {}, required: [] },
        read: [...(asked.get(path)?.read ?? []), schemaRead(node)],
      })
    }
    node.forEachChild((child) => void visit(child, statement))
  }
  program.getSourceFile(name).forEachChild((statement) => {
    noteConstant(statement)
    visit(statement, statement)
  })
}
api.close()

/** The responses in the end-to-end test of a first order, by path. */
const recording = `dist/first-order-${process.env.PORT ?? 4173}.har`
const recorded = existsSync(recording) ? readJson(recording).log.entries : []
const firstOrder = byPath(
  recorded.flatMap(({ request, response }) => {
    const path = new URL(request.url).pathname.replace(/^\/host\/[^/]+/, '')
    if (!asked.has(path)) return []
    const sent = JSON.parse(response.content.text)
    const tab = request.queryString.find(({ name }) => name === 'order_status')?.value
    return [{ path, status: tab ?? sent.data?.order_status, response: sent }]
  }),
)

/** The AI host sends some responses as a text inside another one. The app also reads them without that. */
const unpacked = ({ response }) => (/^{"code"/.test(response.data) ? JSON.parse(response.data) : response)

const differences = new Set()

function schemaOfResponse(path, read) {
  const data = read.length > 1 ? { anyOf: read } : read[0]
  const envelope = { type: 'object', properties: { code: { type: 'integer' }, msg: { type: 'string' }, data } }
  const sent = [...exchanges.get(path), ...(firstOrder.get(path) ?? [])].map(unpacked)
  // The other hosts send more than that, or something else.
  const isApi = sent.every((response) => Object.keys(response).join() === 'code,msg,data')
  return complete(isApi ? envelope : { ...envelope, [isOpen]: true }, sent, path, differences)
}

/** The mock back end's hosts and pictures, and what they are in samples. */
const names = [
  [/"\/(?=(picture|media)\/)/g, '"https://img.shop.example/'],
  [/\bmall\.test/g, 'example.com'],
  [/\bmall-web\.test/g, 'example.org'],
]
const written = (response) => JSON.parse(names.reduce((text, [from, to]) => text.replace(from, to), JSON.stringify(response)))

/** A response with three entries in each list, one host, and the only payment that works everywhere. */
const sampleOf = (response) =>
  JSON.parse(JSON.stringify(written(response)), (name, value) => {
    if (name === 'api_host_list') return ['mapi.example.com']
    if (name === 'pay_type_list')
      return value.filter(({ pay_type }) => pay_type === 'alipay').map((way) => ({ ...way, selected: true }))
    return Array.isArray(value) ? value.slice(0, 3) : value
  })

/**
 * The first order's response, from the start for guests and from the end for users, or a response from the unit tests. The order has
 * a sample for each status, and the list of orders for each tab.
 */
function samplesOf(path, needsSession) {
  const ordered = firstOrder.get(path)
  const samples = (ordered ?? exchanges.get(path)).map((exchange) => sampleOf(unpacked(exchange)))
  const byStatus = samples.flatMap((value, at) =>
    ordered?.[at].status ? [[`order_status=${ordered[at].status}`, { value }]] : [],
  )
  if (byStatus.length) return { examples: Object.fromEntries(byStatus.reverse()) }
  const longest = samples.reduce((a, b) => (JSON.stringify(b).length > JSON.stringify(a).length ? b : a))
  return { example: ordered ? samples.at(needsSession ? -1 : 0) : longest }
}

/** Browsers let no page without https set a cookie with such a name. */
const sessionCookie = '__Secure-session'

function describe(path, { folder, name, comment, fields, read }) {
  const sent = exchanges.get(path)
  const [{ host, body, type }] = sent
  const needsSession = sent.some((exchange) => exchange.needsSession)
  // Some fields only tell the app what to reload.
  const required = fields.required.filter((field) => sent.some((exchange) => exchange.fields.includes(field)))
  const parameters = Object.entries(fields.properties).map(([name, { description, ...schema }]) =>
    withDescription({ name, in: 'query', required: required.includes(name), schema }, description),
  )
  const cookie = sent.find(({ session }) => session !== undefined)?.session
  const setCookie = `${sessionCookie}=${cookie ? '7d0f2c; Max-Age=31536000' : '; Max-Age=0'}; Path=/; Secure; HttpOnly`
  const operation = {
    operationId: path.slice(1).replaceAll('/', '_'),
    tags: [firstOrder.has(path) ? 'first order' : folder],
    summary: name,
    description: comment,
    ...(!host.startsWith('mapi.') && { servers: [{ url: `https://${written(host)}` }] }),
    ...(!needsSession && { security: [] }),
    ...(body ? { requestBody: { content: { [body]: { schema: { ...fields, required } } } } } : { parameters }),
    responses: {
      200: {
        description: 'A refusal has another code than 0.',
        ...(cookie !== undefined && { headers: { 'Set-Cookie': { schema: { type: 'string' }, example: setCookie } } }),
        content: {
          [type]: type.includes('json') ? { schema: schemaOfResponse(path, read), ...samplesOf(path, needsSession) } : {},
        },
      },
    },
  }
  return { [body ? 'post' : 'get']: operation }
}

/** Asked by the panels that stand for other apps. */
const ofOtherApps = /^\/(Friend|Payer|Robot)\//
for (const path of exchanges.keys()) if (!asked.has(path) && !ofOtherApps.test(path)) differences.add(`${path}: not in src/api/`)
const paths = [...new Set([...firstOrder.keys(), ...asked.keys()])].filter((path) => asked.has(path) && exchanges.has(path))
const description = {
  openapi: '3.1.0',
  info: { title: 'Back end', version: '1' },
  servers: [{ url: 'https://mapi.example.com' }],
  security: [{ session: [] }],
  components: { securitySchemes: { session: { type: 'apiKey', in: 'cookie', name: sessionCookie } } },
  paths: Object.fromEntries(paths.map((path) => [path, describe(path, asked.get(path))])),
}
writeFileSync(`dist/operations.${process.pid}`, JSON.stringify(description, withCodes))
renameSync(`dist/operations.${process.pid}`, 'dist/operations.json')
console.log(`dist/operations.json: ${paths.length} operations, ${firstOrder.size} of them for a first order`)
if (differences.size) {
  console.error(`The mock back end and src/api/ differ:\n${[...differences].join('\n')}`)
  process.exitCode = 1
}
const unknown = [...asked.keys()].filter((path) => !exchanges.has(path))
if (unknown.length) {
  console.error(`No unit test has asked these. Run all of them, or write one:\n${unknown.join('\n')}`)
  process.exitCode = 2
}
