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

/** The getters and fields of each state class that can change, as a pattern. */
const changing = new Map(
  classes.flatMap(([body, name]) => {
    const members = body.matchAll(/^ {2}(?:get (\w+)\(|(\w+)[?!]?(?:: | = |$))|^ {4}public (\w+)/gm)
    return makesState(body) ? [[name, [...members].map(([, ...found]) => found.join('')).join('|')]] : []
  }),
)
const stores = files.flatMap(([, code]) => code.match(/^export const \w+(: \w+)? = new \w+/gm) ?? []).join('\n')

/** Whether a component reads a state object from its props, from its own state or from a store, or shows any state in a field. */
function readsState(component: string, file: string) {
  const [, props] = component.match(/}: (\w+)\b/) ?? []
  const [propTypes = ''] = file.match(new RegExp(`^(interface|type) ${props}\\b.*?^}`, 'ms')) ?? []
  const objects = `${component}${propTypes}${stores}`.matchAll(/(\w+)(?:\??: | = (?:\w+\(\(\) => )?new )(\w+)/g)
  const rendering = component.replace(/^ {2}useEffect.*?^ {2}}/gms, '')
  const reads = ([, object, type = '']: string[]) => {
    const members = changing.get(type)
    return members && new RegExp(`\\b${object}\\.(${members})\\b|\\b(${members})\\b[^{}]*} = ${object}\\b`).test(rendering)
  }
  return [...objects].some(reads) || /<\w*Field\b[^<]*? value=\{\w+\./.test(component)
}

test('a component that reads state is an observer', () => {
  const readers = files.flatMap(([path, code]) =>
    code.split(/\n\n(?=\S)/).flatMap((piece) => {
      const [, name] = piece.match(/^(?:export )?(?:const|function) ([A-Z]\w*[a-z]\w*)/m) ?? []
      return path.endsWith('x') && name && readsState(piece, code) ? { name: `${path}: ${name}`, piece } : []
    }),
  )
  expect(readers.length).toBeGreaterThan(150)
  expect(readers.flatMap(({ name, piece }) => (piece.includes('observer(') ? [] : name))).toEqual([])
})
