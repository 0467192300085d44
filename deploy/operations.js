// Writes dist/operations.json, an OpenAPI description of the back end: `npm run operations`.
// Paths, fields, types and comments come from src/api/. An end-to-end test, in which a new user orders something and has it
// shipped, has recorded the responses in dist/first-order.har.
import { existsSync, mkdirSync, readFileSync, writeFileSync } from 'node:fs'
import { isCallExpression, isPropertyAssignment, isVariableStatement } from 'typescript/ast'
import { API, SignatureKind, SymbolFlags, TypeFlags } from 'typescript/sync'

const recording = 'dist/first-order.har'
const api = new API()
const [project] = api.createSnapshot({ openFiles: ['src/api/client/request.ts'] }).getProjects()
const { checker, program } = project

/** The hosts of operations that `mapi` doesn't serve, by a word in their code. */
const otherHosts = {
  onActivityHost: 'activity.example.com',
  AiSearchHost: 'ai.example.com',
  RecommendationHost: 'rec.example.com',
}

/** How the back end writes a value, by its reader in `client/read.ts`. For all others, the type decides. */
const sentAs = {
  jsonToFlag: { type: ['integer', 'boolean'] },
  isSet: { type: ['integer', 'boolean'] },
  jsonToInt: { type: 'integer' },
  jsonToId: { type: ['string', 'integer'] },
}
/** Readers of fields that the back end must send. */
const alwaysSent = /^(jsonToString|jsonToInt|jsonToDouble|required\w*|nonEmpty)\b/

const none = TypeFlags.Any | TypeFlags.Unknown | TypeFlags.Void | TypeFlags.Undefined | TypeFlags.Null
const withDescription = (schema, description) => (description ? { ...schema, description } : schema)

function schemaOf(type, above = []) {
  if (type.flags & none || above.includes(type.id)) return {}
  if (type.flags & TypeFlags.BooleanLike) return { type: 'boolean' }
  if (type.isUnionType()) return schemaOfUnion(type, above)
  if (type.isLiteralType()) return { const: type.value }
  if (type.flags & TypeFlags.StringLike) return { type: 'string' }
  if (type.flags & TypeFlags.NumberLike) return { type: 'number' }
  const inside = [...above, type.id]
  if (checker.isArrayType(type)) return { type: 'array', items: schemaOf(checker.getTypeArguments(type)[0], inside) }
  if (/Map$/.test(type.getSymbol()?.name))
    return { type: 'object', additionalProperties: schemaOf(checker.getTypeArguments(type)[1], inside) }
  return schemaOfRecord(type, inside)
}

function schemaOfUnion(type, above) {
  const kinds = type.getTypes().filter(({ flags }) => !(flags & none))
  if (kinds.every(({ value }) => ['string', 'number'].includes(typeof value))) return { enum: kinds.map(({ value }) => value) }
  const schemas = new Set(kinds.map((kind) => JSON.stringify(schemaOf(kind, above))))
  const anyOf = [...schemas].map((schema) => JSON.parse(schema))
  return anyOf.length > 1 ? { anyOf } : anyOf[0]
}

/** The fields of an upload. */
const upload = { type: 'object', properties: { file: { type: 'string', format: 'binary' } }, required: ['file'] }

function schemaOfRecord(type, above = []) {
  if (type.getSymbol()?.name === 'Blob') return upload
  const required = []
  const properties = checker.getPropertiesOfType(type).map((member) => {
    const declaration = member.declarations[0]?.resolve(project)
    const reader = declaration && isPropertyAssignment(declaration) ? declaration.initializer.getText() : ''
    if (reader ? alwaysSent.test(reader) : !(member.flags & SymbolFlags.Optional)) required.push(member.name)
    const schema = sentAs[reader] ?? schemaOf(checker.getTypeOfSymbol(member), above)
    return [member.name, withDescription(schema, member.getDocumentationComment(checker))]
  })
  return { type: 'object', properties: Object.fromEntries(properties), required }
}

/** The declaration of the called function, such as `get` or `changesOrder`. */
const calleeOf = (call) => checker.getSymbolAtLocation(call.expression)?.declarations[0]?.resolve(project)?.getText() ?? ''

/** The method, fields and response of an operation such as `get<Params, Response>('/Cart/getList', cartList)`. */
function typesOf(call) {
  const type = checker.getTypeAtLocation(call)
  const [send] = checker.getSignaturesOfType(type, SignatureKind.Call)
  if (!send) return typesOfRequest(call, type)
  const isGet = call.expression.getText() === 'get' || /\bget</.test(calleeOf(call))
  const params = send.parameters.length ? schemaOfRecord(checker.getParameterType(send, 0)) : undefined
  return { method: isGet ? 'get' : 'post', params, response: checker.getReturnTypeOfSignature(send) }
}

/** The same for a request that is sent directly: `sendApiRequest('/Activity/click', { method: 'POST', params })`. */
function typesOfRequest(call, response) {
  const options = checker.getTypeAtLocation(call.arguments.at(-1))
  const members = checker.getPropertiesOfType(options).map((member) => [member.name, checker.getTypeOfSymbol(member)])
  const { params, data, extraCommonParams, method } = Object.fromEntries(
    members.filter(([, { flags }]) => !(flags & TypeFlags.String)),
  )
  const isPost = method?.value === 'POST' || /method: 'POST'/.test(calleeOf(call))
  return {
    method: isPost ? 'post' : 'get',
    params: schemaOfRecord(params ?? data ?? extraCommonParams ?? options),
    isJson: !params,
    response,
  }
}

const nameOf = (statement) =>
  (isVariableStatement(statement) ? statement.declarationList.declarations[0] : statement).name?.getText()
const commentOn = (statement) =>
  statement.jsDoc
    ?.at(-1)
    ?.getText()
    .replace(/^\/\*\*[\s*]*|\s*\*\/$|\n\s*\*(?= )/g, '')

function describe(call, path, folder, statement) {
  const { method, params = { properties: {}, required: [] }, isJson, response } = typesOf(call)
  const host = Object.entries(otherHosts).find(([word]) => (call.getText() + calleeOf(call)).includes(word))?.[1]
  const parameters = Object.entries(params.properties).map(([name, { description, ...schema }]) =>
    withDescription({ name, in: 'query', required: params.required.includes(name), schema }, description),
  )
  const body = { [isJson ? 'application/json' : 'multipart/form-data']: { schema: params } }
  const data = schemaOf(checker.getAwaitedType(response))
  const schema = { type: 'object', properties: { code: { type: 'integer' }, msg: { type: 'string' }, data } }
  const operation = {
    operationId: path.slice(1).replaceAll('/', '_'),
    tags: [folder],
    summary: nameOf(statement),
    description: commentOn(statement),
    ...(host && { servers: [{ url: `https://${host}` }] }),
    ...(method === 'get' ? { parameters } : { requestBody: { content: body } }),
    responses: { 200: { description: 'A refusal has another code than 0.', content: { 'application/json': { schema } } } },
  }
  return { [method]: operation }
}

const operations = {}
/** The configuration is read after it has been checked, so its fields are those of this function's return value. */
let configType
for (const name of program.getSourceFileNames()) {
  const folder = name.match(/\/src\/api\/(?!client)(\w+)\/\w+\.ts$/)?.[1]
  if (!folder) continue
  const visit = (node, statement) => {
    const path = isCallExpression(node) && node.arguments[0] && checker.getTypeAtLocation(node.arguments[0]).value
    if (/^(\/\w+)+$/.test(path)) operations[path] = { ...describe(node, path, folder, statement), ...operations[path] }
    node.forEachChild((child) => void visit(child, statement))
  }
  program.getSourceFile(name).forEachChild((statement) => {
    visit(statement, statement)
    if (nameOf(statement) === 'parseRemoteAppConfig')
      configType = checker.getTypeAtLocation(statement.declarationList.declarations[0])
  })
}
const [readConfig] = checker.getSignaturesOfType(configType, SignatureKind.Call)
const responseOf = (operation) => operation.responses[200].content['application/json']
responseOf(operations['/User/getConfig'].get).schema.properties.data = schemaOf(checker.getReturnTypeOfSignature(readConfig))
api.close()

// The operations that a first order needs come first, in their order and with a real response.
const needed = {}
const recorded = existsSync(recording) ? JSON.parse(readFileSync(recording, 'utf8')).log.entries : []
for (const { request, response } of recorded) {
  const path = new URL(request.url).pathname.replace(/^\/host\/[^/]+/, '')
  const operation = operations[path]?.[request.method.toLowerCase()]
  if (!operation || needed[path]) continue
  needed[path] = operations[path]
  operation.tags = ['first order']
  responseOf(operation).example = JSON.parse(response.content.text)
}

const description = {
  openapi: '3.1.0',
  info: { title: 'Back end', version: '1' },
  servers: [{ url: 'https://mapi.example.com' }],
  security: [{ session: [] }],
  components: { securitySchemes: { session: { type: 'apiKey', in: 'cookie', name: 'session' } } },
  paths: { ...needed, ...operations },
}
mkdirSync('dist', { recursive: true })
writeFileSync('dist/operations.json', JSON.stringify(description))
console.log(
  `dist/operations.json: ${Object.keys(description.paths).length} paths, ${Object.keys(needed).length} of them for a first order`,
)
