import {
  isArrowFunction,
  isCallExpression,
  isClassDeclaration,
  isConstructorDeclaration,
  isFunctionDeclaration,
  isFunctionExpression,
  isObjectBindingPattern,
  isPropertyAccessExpression,
  type Node,
} from 'typescript/ast'
import { API, type Symbol as Member, SymbolFlags } from 'typescript/sync'
import { expect, test } from 'vitest'

const files = Object.entries(
  import.meta.glob<string>(['./*/**/*.{ts,tsx}', '!**/*.{test,kit}.*'], { query: '?raw', import: 'default', eager: true }),
)
const classes = files.flatMap(([, code]) => [...code.matchAll(/^(?:export )?class (\w+).*?^}/gms)])
const makesState = (body: string) => /\bmake\w+\(this/.test(body)

test('a class that a component holds, and whose fields change, calls makeState', () => {
  const held = new Set(
    files.flatMap(([path, code]) =>
      path.endsWith('x') ? [...code.matchAll(/\(\) => new (\w+)\(/g)].map(([, name]) => name) : [],
    ),
  )
  expect(held.size).toBeGreaterThan(50)
  const field = /^ {2}\w+[?!]?(: [^(]+)?( = .*)?$|^ {4}public \w+[?:]/m
  expect(classes.flatMap(([body, name]) => (held.has(name) && field.test(body) && !makesState(body) ? name : []))).toEqual([])
})

/** Whether a function runs while the component renders, unlike an event handler. */
const runsAtOnce = ({ parent }: Node) =>
  isCallExpression(parent) && /\.(map|flatMap|filter|find|some|every)$/.test(parent.expression.getText())
const isFunction = (node: Node) => isFunctionDeclaration(node) || isFunctionExpression(node) || isArrowFunction(node)

test('a component that reads state is an observer', () => {
  const api = new API()
  const [project] = api.createSnapshot({ openFiles: ['src/observers.test.ts'] }).getProjects()
  if (!project) throw new Error('TypeScript finds no project.')
  const { checker, program } = project

  /** Whether this is a getter, a method or a changing field of a state class. */
  const isState = (member?: Member) => {
    const declaration = member?.declarations[0]?.resolve(project)
    const parent = declaration?.parent
    const holder = parent && isConstructorDeclaration(parent) ? parent.parent : parent
    const isFixed = /^((public|private) )?readonly |^\w+ = (async )?\(/.test(declaration?.getText() ?? '')
    return (
      holder !== undefined &&
      isClassDeclaration(holder) &&
      !isFixed &&
      /\bmake\w+\(this|^export class Stored/.test(holder.getText())
    )
  }
  const isMethod = (member?: Member) => Boolean(member && member.flags & SymbolFlags.Method)
  const readsState = (node: Node, component = node): boolean => {
    if (isFunction(node) && node !== component && !runsAtOnce(node)) return false
    if (isPropertyAccessExpression(node)) {
      const member = checker.getSymbolAtLocation(node.name)
      const isCalled = isCallExpression(node.parent) && node.parent.expression === node
      if ((isCalled || !isMethod(member)) && isState(member)) return true
    }
    if (isObjectBindingPattern(node)) {
      const type = checker.getTypeAtLocation(node)
      const names = node.elements.map(({ propertyName, name }) => (propertyName ?? name)?.getText() ?? '')
      const members = names.map((name) => type && checker.getPropertyOfType(type, name))
      if (members.some((member) => !isMethod(member) && isState(member))) return true
    }
    return Boolean(node.forEachChild((child) => readsState(child, component) || undefined))
  }

  const readers: { name: string; isObserver: boolean }[] = []
  for (const path of program.getSourceFileNames().filter((path) => /\/src\/.*(?<!\.kit|\.test)\.tsx$/.test(path)))
    program.getSourceFile(path)?.forEachChild((statement) => {
      const [, name = ''] = statement.getText().match(/^(?:export )?(?:const|function) ([A-Z]\w*[a-z]\w*)/) ?? []
      const visit = (node: Node) => {
        if (!isFunction(node)) return void node.forEachChild(visit)
        const isObserver = isCallExpression(node.parent) && node.parent.expression.getText() === 'observer'
        if ((name || isObserver) && readsState(node)) readers.push({ name: `${path}: ${name}`, isObserver })
      }
      visit(statement)
    })
  api.close()
  expect(readers.length).toBeGreaterThan(300)
  expect(readers.flatMap(({ name, isObserver }) => (isObserver ? [] : name))).toEqual([])
})
