import {
  isCallExpression,
  isObjectLiteralExpression,
  isTypeReferenceNode,
  isVariableStatement,
  type Node,
  type TypeNode,
} from 'typescript/ast'
import { API, type Symbol as Declared, SignatureKind, SymbolFlags, type Type, TypeFlags } from 'typescript/sync'
import type { Schema } from './sent'

// The compiler knows what is gone at run time: comments, and the types of what the app sends.
const api = new API()
const [project] = api.createSnapshot({ openFiles: ['src/api/client/request.ts'] }).getProjects()
if (!project) throw new Error('src/api/ belongs to no TypeScript project')
const { checker, program } = project

const commentOn = (symbol?: Declared) => {
  const description = symbol?.getDocumentationComment(checker)
  return description ? { description } : undefined
}

type Comments = Record<string, { description: string } | undefined>
/** Comments on the members of all objects in `src/api/`, by the members' names. */
const comments = new Map<string, Comments>()
const keyOf = (names: string[]) => names.toSorted().join()

/** Finds the comments on an object by the names of its members. Objects with the same names share their comments. */
export const commentsOn = (object: object) => comments.get(keyOf(Object.keys(object))) ?? {}

function noteComments(object: Node) {
  const members = checker.getPropertiesOfType(checker.getTypeAtLocation(object))
  const found = members.map((member) => [member.name, commentOn(member)] as const).filter(([, comment]) => comment)
  const key = keyOf(members.map(({ name }) => name))
  if (found.length) comments.set(key, { ...Object.fromEntries(found), ...comments.get(key) })
}

export function codesOf(list: readonly unknown[] | Record<string, unknown>): Schema {
  if (Array.isArray(list)) return { enum: [...list] }
  const names = Object.keys(list)
  const comments = commentsOn(list)
  return {
    enum: Object.values(list),
    'x-enum-varnames': names,
    ...(Object.keys(comments).length && { 'x-enum-descriptions': names.map((name) => comments[name]?.description ?? '') }),
  }
}

const literalIn = (type?: Type) => (type?.isLiteralType() ? type.value : undefined)
const itemsOf = (type: Type) =>
  checker.isArrayLikeType(type) && type.isTypeReference() ? checker.getTypeArguments(type) : undefined

/** The codes that a type stands for: `CodeIn<typeof orderListTabs>`, or a name of it. */
function codesNamedBy(type?: TypeNode): Schema | undefined {
  if (!type || !isTypeReferenceNode(type)) return undefined
  if (type.typeName.getText() !== 'CodeIn') {
    const symbol = checker.getSymbolAtLocation(type.typeName)
    return codesNamedBy(typeNodeOf(symbol && symbol.flags & SymbolFlags.Alias ? checker.getAliasedSymbol(symbol) : symbol))
  }
  const list = checker.getTypeAtLocation(type.typeArguments?.[0] as Node)
  const items = itemsOf(list)
  if (items) return codesOf(items.map(literalIn))
  const codes = checker.getPropertiesOfType(list).map((code) => [code.name, literalIn(checker.getTypeOfSymbol(code))])
  return codesOf(Object.fromEntries(codes))
}
const typeNodeOf = (symbol?: Declared) => (symbol?.declarations?.[0]?.resolve(project) as { type?: TypeNode } | undefined)?.type

const none = TypeFlags.Any | TypeFlags.Unknown | TypeFlags.Void | TypeFlags.Undefined | TypeFlags.Null

/** The schema of something that the app sends. */
function schemaOfType(type: Type, above: number[] = []): Schema {
  if (type.flags & none || above.includes(type.id)) return {}
  if (type.flags & TypeFlags.BooleanLike) return { type: 'boolean' }
  if (type.isUnionType()) return schemaOfUnion(type.getTypes(), above)
  if (type.isLiteralType()) return { enum: [type.value] }
  if (type.flags & TypeFlags.StringLike) return { type: 'string' }
  if (type.flags & TypeFlags.NumberLike) return { type: 'number' }
  const inside = [...above, type.id]
  const [item] = itemsOf(type) ?? []
  return item ? { type: 'array', items: schemaOfType(item, inside) } : schemaOfRecord(type, inside)
}

function schemaOfUnion(types: readonly Type[], above: number[]): Schema {
  const kinds = types.filter(({ flags }) => !(flags & none))
  const values = kinds.map(literalIn)
  if (values.every((value) => typeof value === 'string' || typeof value === 'number')) return { enum: values }
  const schemas = new Set(kinds.map((kind) => JSON.stringify(schemaOfType(kind, above))))
  const anyOf = [...schemas].map((schema) => JSON.parse(schema))
  return anyOf.length > 1 ? { anyOf } : anyOf[0]
}

function schemaOfRecord(type: Type, above: number[] = []): Schema {
  if (type.getSymbol()?.name === 'File') return { type: 'string', format: 'binary' }
  const fields = checker.getPropertiesOfType(type)
  const properties = fields.map((field) => {
    const schema = codesNamedBy(typeNodeOf(field)) ?? schemaOfType(checker.getTypeOfSymbol(field), above)
    return [field.name, { ...schema, ...commentOn(field) }]
  })
  const required = fields.filter(({ flags }) => !(flags & SymbolFlags.Optional)).map(({ name }) => name)
  return { type: 'object', properties: Object.fromEntries(properties), required }
}

/** The type of the fields that a call such as `get<Params, Response>('/Cart/getList', cartList)` will send. */
function typeOfFields(call: Node, options: Node) {
  const [send] = checker.getSignaturesOfType(checker.getTypeAtLocation(call), SignatureKind.Call)
  if (send) return send.parameters.length ? checker.getParameterType(send, 0) : undefined
  // A request that is sent at once: `sendApiRequest('/Activity/click', { method: 'POST', params })`.
  const type = checker.getTypeAtLocation(options)
  const members = checker.getPropertiesOfType(type)
  const fields = members.find(({ name }) => name === 'params' || name === 'data')
  const sent = fields && checker.getTypeOfSymbol(fields)
  return sent?.isObjectType() ? sent : type
}

/** An operation in `src/api/`, and what the app sends. */
export interface Operation {
  folder: string
  name: string
  description?: string
  fields: Schema
}
/** By path. */
export const operations = new Map<string, Operation>()

function noteOperation(call: Node, folder: string, statement: Node) {
  if (!isCallExpression(call) || !call.arguments[0]) return
  const path = literalIn(checker.getTypeAtLocation(call.arguments[0]))
  if (typeof path !== 'string' || !/^(\/\w+)+$/.test(path)) return
  const type = typeOfFields(call, call.arguments.at(-1) as Node)
  const declared = isVariableStatement(statement) ? statement.declarationList.declarations[0] : statement
  const symbol = declared && checker.getSymbolOfNode(declared)
  const fields = type ? schemaOfRecord(type) : { properties: {}, required: [] }
  operations.set(path, { folder, name: symbol?.name ?? '', ...commentOn(symbol), fields })
}

function visitAll(node: Node, visit: (node: Node) => void) {
  visit(node)
  node.forEachChild((child) => void visitAll(child, visit))
}

const files = program.getSourceFileNames().flatMap((name) => {
  const [, folder] = name.match(/\/src\/api\/(?!client)(\w+)\/\w+(?<!\.test)\.ts$/) ?? []
  const file = folder && program.getSourceFile(name)
  return file ? { folder, file } : []
})
for (const { file } of files) visitAll(file, (node) => isObjectLiteralExpression(node) && noteComments(node))
for (const { folder, file } of files)
  file.forEachChild((statement) => visitAll(statement, (node) => noteOperation(node, folder, statement)))
api.close()
