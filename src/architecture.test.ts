import { existsSync, readFileSync } from 'node:fs'
import { expect, test } from 'vitest'

/** The folders of each house from the ground up. A file imports from its own floor and from those below it. */
const houses = {
  src: [['device'], ['api'], ['stores'], ['navigation'], ['ui'], ['features'], ['app']],
  backend: [['catalogue', 'pictures'], ['people'], ['pages', 'web'], ['endpoints', 'sockets'], ['otherApps']],
}

const files = Object.entries(
  import.meta.glob<string>(['/src/*/**/*.{ts,tsx}', '/backend/*/**/*.{ts,tsx}'], {
    query: '?raw',
    import: 'default',
    eager: true,
  }),
)

/** What a file imports: as it is written there, and as a path from the top of the project. */
const importsOf = (path: string, code: string) =>
  [...code.matchAll(/(?:from|import) ?\(?'([~.][^']*)'/g)].map(([, written = '']) => ({
    written,
    to: new URL(written.replace(/^~backend\//, '/backend/').replace(/^~\//, '/src/'), `file://${path}`).pathname,
  }))

const floors = Object.entries(houses).flatMap(([house, all]) =>
  all.map((rooms, height) => ({ house, rooms, above: all.slice(height + 1).flat() })),
)

test.each(floors)('$house/$rooms imports nothing from a floor above it', ({ house, rooms, above }) => {
  const isIn = (path: string, names: string[]) => names.some((name) => path.startsWith(`/${house}/${name}/`))
  const own = files.filter(([path]) => isIn(path, rooms))
  expect(own.length).toBeGreaterThan(0)
  expect(
    own.flatMap(([path, code]) => importsOf(path, code).flatMap(({ to }) => (isIn(to, above) ? `${path} -> ${to}` : []))),
  ).toEqual([])
})

test('the app itself knows nothing of the marketplace that stands in for a back end, nor of its panels', () => {
  const isApp = (path: string) => path.startsWith('/src/') && !/\.(test|kit)\./.test(path)
  expect(
    files.flatMap(([path, code]) =>
      importsOf(path, code).flatMap(({ to }) => (isApp(path) && to.startsWith('/backend/') ? path : [])),
    ),
  ).toEqual([])
})

/** A feature and a folder of the kit are rooms of their own; every other floor is one room. */
const roomOf = (path: string) => path.match(/^\/src\/(?:(?:features|ui)\/)?[^/]+\//)?.[0]

test('a file names those of its own room by the way from itself, all others from the top', () => {
  expect(
    files.flatMap(([path, code]) =>
      importsOf(path, code)
        .filter(({ to, written }) => roomOf(path) && roomOf(to) && (roomOf(to) === roomOf(path)) === written.startsWith('~'))
        .map(({ written }) => `${path}: ${written}`),
    ),
  ).toEqual([])
})

test('what others use of a feature lies at its top, and its folders are its own', () => {
  const featureOf = (path: string) => path.match(/^\/src\/features\/[^/]+\//)?.[0]
  const isInside = (path: string) => /^\/src\/features\/[^/]+\/[^/]+\//.test(path)
  expect(
    files.flatMap(([path, code]) =>
      importsOf(path, code).flatMap(({ to }) => (isInside(to) && featureOf(to) !== featureOf(path) ? `${path} -> ${to}` : [])),
    ),
  ).toEqual([])
})

test('journeys can read the catalogue: nothing that it uses needs the build', () => {
  const codes = new Map(files)
  const fileAt = (path: string) => [path, `${path}.ts`, `${path}.tsx`, `${path}/index.ts`].find((each) => codes.has(each))
  const used = new Set(files.map(([path]) => path).filter((path) => /^\/backend\/catalogue\/.*(?<!\.test)\.ts$/.test(path)))
  for (const path of used)
    for (const { to } of importsOf(path, (codes.get(path) ?? '').replace(/^import type .*?from .*$/gms, '')))
      used.add(fileAt(to) ?? to)
  expect([...used].filter((path) => codes.get(path)?.includes('import.meta.'))).toEqual([])
})

test('the app compares with the names of codes: no bare number says what a type or a status means', () => {
  const isApp = (path: string) => path.startsWith('/src/') && !/^\/src\/(device|api\/client)\/|\.(test|kit)\./.test(path)
  const bare = /.*\b\w*(type|status|mode|model)\)? [!=]== '?-?\d.*/g
  expect(
    files.flatMap(([path, code]) => (isApp(path) ? (code.match(bare) ?? []).map((line) => `${path}: ${line}`) : [])),
  ).toEqual([])
})

test('only the clock asks the phone for the time: it knows by how much that is wrong', () => {
  const asks = /\bDate\.now\(\)|\bnew Date\(\)|\bdayjs\(\)/
  const isApp = (path: string) => path.startsWith('/src/') && !/\.(test|kit)\.|\/device\/clock\./.test(path)
  expect(files.flatMap(([path, code]) => (isApp(path) && asks.test(code) ? path : []))).toEqual([])
})

test('the papers name only what exists', () => {
  const namesIn = (paper: string) => [...readFileSync(paper, 'utf8').matchAll(/`([^`\n]+)`/g)].map(([, name = '']) => name)
  const paths = ['README.md', 'DESIGN.md', 'DEPLOY.md']
    .flatMap(namesIn)
    .filter((name) => /^(src|backend|deploy|e2e)\/[\w./]+$/.test(name))
  expect(paths.length).toBeGreaterThan(20)
  expect(paths.filter((path) => !existsSync(path))).toEqual([])
  const journeys = import.meta.glob<string>('/e2e/**/*.ts', { query: '?raw', import: 'default', eager: true })
  const words = new Set([...files, ...Object.entries(journeys)].flatMap((file) => file.join(' ').match(/\w+/g) ?? []))
  // DEPLOY.md also names what belongs to phones. `Thing` stands for whatever is added.
  const names = namesIn('DESIGN.md').flatMap((name) => name.match(/\b[a-zA-Z]+[a-z][A-Z]\w*/g) ?? [])
  expect(names.length).toBeGreaterThan(100)
  expect(names.filter((name) => !words.has(name) && !name.includes('Thing'))).toEqual([])
})
