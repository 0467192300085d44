import {
  isAsExpression,
  isCallExpression,
  isIdentifier,
  isParenthesizedExpression,
  isReturnStatement,
  isSpreadAssignment,
  isTypeReferenceNode,
} from 'typescript/ast'
import { SymbolFlags } from 'typescript/sync'
import { isOpen } from './sent.js'

const text = { type: 'string' }
const whole = { type: 'integer' }
const decimal = { type: 'number' }
const flag = { type: ['integer', 'boolean'] }
const texts = { type: 'array', items: text }

/** What the readers of single values accept. Of several types, the description keeps those that are really sent. */
const schemas = {
  jsonToString: text,
  jsonToStringOrNone: text,
  jsonToId: { type: ['string', 'integer'] },
  jsonToInt: whole,
  jsonToIntOrNone: whole,
  jsonToDouble: decimal,
  jsonToDoubleOrNone: decimal,
  jsonToBool: { type: 'boolean' },
  yesUnlessSent: { type: 'boolean' },
  jsonToFlag: flag,
  isSet: flag,
  parseHexColor: text,
  jsonToStringList: texts,
  jsonToPictures: texts,
  jsonToIntList: { type: 'array', items: whole },
  jsonToStringMap: { type: 'object', additionalProperties: text },
}

export const commentOn = (node) =>
  node.jsDoc
    ?.at(-1)
    ?.getText()
    .replace(/^\/\*\*[\s*]*|\s*\*\/$|\n\s*\*(?= )/g, '')

/** Reads from the code what the readers in `src/api/` read. */
export function readersOf(project) {
  const { checker } = project
  const declarationOf = (name) => {
    const symbol = checker.getSymbolAtLocation(name)
    const original = symbol?.flags & SymbolFlags.Alias ? checker.getAliasedSymbol(symbol) : symbol
    return original?.declarations[0]?.resolve(project)
  }
  const isOfClient = (name) => /\/client\/read\.ts$/.test(declarationOf(name)?.getSourceFile().fileName)

  /**
   * Follows names to the expression that they stand for. `given` has the arguments of the functions around an expression, each with
   * what it is given itself.
   */
  function follow(node, given) {
    if (isAsExpression(node) || isParenthesizedExpression(node)) return follow(node.expression, given)
    if (!isIdentifier(node)) return { node, given }
    if (given[node.text]) return given[node.text]
    const declaration = declarationOf(node)
    return declaration?.initializer ? follow(declaration.initializer, {}) : { node: declaration, given: {} }
  }

  /** The function that a call calls. */
  function functionOf(call, given) {
    const called = follow(call.expression, given)
    return called.node && isCallExpression(called.node) ? resultOf(called.node, called.given) : called
  }

  /** The expression that a call returns. */
  function resultOf(call, given) {
    const { node, given: outer } = functionOf(call, given)
    if (!node?.parameters) return { given }
    const own = call.arguments.map((argument, at) => [node.parameters[at]?.name.text, follow(argument, given)])
    const { statements } = node.body
    const returned = statements ? statements.find(isReturnStatement)?.expression : node.body
    return returned ? follow(returned, { ...outer, ...Object.fromEntries(own) }) : { given }
  }

  const above = []
  /** The schema of what a reader reads. */
  function schemaOf(reader, given = {}) {
    if (isIdentifier(reader) && !given[reader.text] && schemas[reader.text]) return schemas[reader.text]
    const { node, given: own } = follow(reader, given)
    if (!node || above.includes(node)) return {}
    above.push(node)
    const schema = isCallExpression(node) ? schemaOfCall(node, own) : node.body ? schemaOfFunction(node, own) : {}
    above.pop()
    return schema
  }

  function schemaOfCall(call, given) {
    const [first, second] = call.arguments
    switch (isOfClient(call.expression) && call.expression.text) {
      case 'record':
        return { type: 'object', properties: fieldsOf(first, given) }
      case 'member':
        return { type: 'object', properties: { [first.text]: schemaOf(second, given) } }
      case 'listOf':
        return { type: 'array', items: schemaOf(first, given) }
      case 'listOrMembersOf': {
        const items = schemaOf(first, given)
        return { type: ['array', 'object'], items, additionalProperties: items }
      }
      case 'oneOf':
        return codesOf(checker.getTypeAtLocation(first))
      case false: {
        const result = resultOf(call, given)
        return result.node ? schemaOf(result.node, result.given) : {}
      }
      default:
        return schemaOf(first, given)
    }
  }

  /** A list of codes, or codes by their names. */
  function codesOf(type) {
    if (checker.isArrayLikeType(type)) return { enum: checker.getTypeArguments(type).map(({ value }) => value) }
    const codes = checker.getPropertiesOfType(type)
    const comments = codes.map((code) => code.getDocumentationComment(checker))
    return {
      enum: codes.map((code) => checker.getTypeOfSymbol(code).value),
      'x-enum-varnames': codes.map(({ name }) => name),
      ...(comments.some(Boolean) && { 'x-enum-descriptions': comments }),
    }
  }

  /** The codes that a type stands for: `CodeIn<typeof orderListTabs>`, or a name of it. */
  function codesNamedBy(type) {
    if (!type || !isTypeReferenceNode(type)) return undefined
    if (type.typeName.text === 'CodeIn') return codesOf(checker.getTypeAtLocation(type.typeArguments[0]))
    return codesNamedBy(declarationOf(type.typeName)?.type)
  }

  /** Joins the readers that a hand-written one calls: `(json) => ({ ...address(json), ...declaration(json) })`. */
  function schemaOfFunction({ parameters: [json], body }, given) {
    const read = []
    const visit = (node) => {
      const [asked] = isCallExpression(node) ? node.arguments : []
      if (asked && isIdentifier(asked) && asked.text === json?.name.text) read.push(schemaOf(node.expression, given))
      node.forEachChild((child) => void visit(child))
    }
    visit(body)
    const records = read.filter(({ properties }) => properties)
    const properties = Object.assign({}, ...records.map((record) => record.properties))
    return { ...(records.length ? { type: 'object', properties } : read.length === 1 && read[0]), [isOpen]: true }
  }

  function fieldsOf(fields, given) {
    const { node, given: own } = follow(fields, given)
    if (isCallExpression(node)) {
      // The same reader for several fields: `eachKind(() => jsonToInt)`.
      const schema = schemaOf(node.arguments[0].body, own)
      return Object.fromEntries(checker.getPropertiesOfType(checker.getTypeAtLocation(node)).map(({ name }) => [name, schema]))
    }
    const parts = node.properties.map((field) => {
      if (isSpreadAssignment(field)) return fieldsOf(field.expression, own)
      const name = field.name.text ?? checker.getTypeAtLocation(field.name.expression).value
      const description = commentOn(field)
      return { [name]: { ...schemaOf(field.initializer ?? field.name, own), ...(description && { description }) } }
    })
    return Object.assign({}, ...parts)
  }

  /** The schema of what an operation reads, such as `get<Params, Response>('/Cart/getList', cartList)`. */
  function schemaRead(call, given = {}) {
    const { node, given: outer } = functionOf(call, given)
    const at = node?.parameters?.findIndex(({ name }) => name.text === 'read') ?? -1
    if (at > 0) return call.arguments[at] ? schemaOf(call.arguments[at], given) : {}
    // Another function calls it: `priced('/Express/expressCheck')`.
    const path = node?.parameters?.[0]?.name.text
    let schema
    const visit = (inner) => {
      const [first] = isCallExpression(inner) ? inner.arguments : []
      if (first && isIdentifier(first) && first.text === path) schema ??= schemaRead(inner, outer)
      inner.forEachChild((child) => void visit(child))
    }
    if (path) visit(node.body)
    return schema ?? {}
  }
  return { schemaRead, codesNamedBy }
}
