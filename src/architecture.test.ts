import { existsSync, readFileSync } from 'node:fs'
import { expect, test } from 'vitest'

/** The groups of folders, each of which imports only from itself and from those before it. */
const groupsIn = {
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

/** The imports of a file, each as it is written and as a path from the project's root. */
const importsOf = (path: string, code: string) =>
  [...code.matchAll(/(?:from|import) ?\(?'([~.][^']*)'/g)].map(([, written = '']) => ({
    written,
    to: new URL(written.replace(/^~backend\//, '/backend/').replace(/^~\//, '/src/'), `file://${path}`).pathname,
  }))

const groups = Object.entries(groupsIn).flatMap(([top, all]) =>
  all.map((folders, index) => ({ top, folders, later: all.slice(index + 1).flat() })),
)

test.each(groups)('$top/$folders imports nothing from the folders that build on it', ({ top, folders, later }) => {
  const isIn = (path: string, names: string[]) => names.some((name) => path.startsWith(`/${top}/${name}/`))
  const own = files.filter(([path]) => isIn(path, folders))
  expect(own.length).toBeGreaterThan(0)
  expect(
    own.flatMap(([path, code]) => importsOf(path, code).flatMap(({ to }) => (isIn(to, later) ? `${path} -> ${to}` : []))),
  ).toEqual([])
})

/** The folder within which imports are relative: a feature, a folder of `ui/`, or another folder of `src/`. */
const moduleOf = (path: string) => path.match(/^\/src\/(?:(?:features|ui)\/)?[^/]+\//)?.[0]

test('imports are relative within a feature or folder, and begin with ~ between them', () => {
  expect(
    files.flatMap(([path, code]) =>
      importsOf(path, code)
        .filter(
          ({ to, written }) => moduleOf(path) && moduleOf(to) && (moduleOf(to) === moduleOf(path)) === written.startsWith('~'),
        )
        .map(({ written }) => `${path}: ${written}`),
    ),
  ).toEqual([])
})

/** Any feature may open the pages of any other. Its `openers` load them only then. */
test('features import each other in no circle, apart from openers', () => {
  const featureOf = (path: string) => path.match(/^\/src\/features\/([^/]+)\//)?.[1]
  const imports = files
    .flatMap(([path, code]) =>
      importsOf(path, code).map(({ to }) => ({ from: featureOf(path), to: featureOf(to), step: `${path} -> ${to}` })),
    )
    .filter(({ step, from, to }) => from && to && from !== to && !/\/openers\b|\.test\./.test(step))
  const links = [...new Map(imports.map((link) => [`${link.from} ${link.to}`, link])).values()]
  expect(links.length).toBeGreaterThan(50)
  const isCircle = (way: typeof links) => way[0]?.from === way.at(-1)?.to
  // All ways of one import, then of two, and so on. Without a circle, they end by themselves.
  let ways = links.map((link) => [link])
  while (ways.length && !ways.some(isCircle))
    ways = ways.flatMap((way) => links.filter(({ from }) => from === way.at(-1)?.to).map((link) => [...way, link]))
  expect(ways.find(isCircle)?.map(({ step }) => step) ?? []).toEqual([])
})

/** TypeScript accepts props that a component doesn't have if they are spread from an object. */
test('objects that are spread as props say by `satisfies` which props they are', () => {
  const objects = files.flatMap(([path, code]) =>
    [...new Set(Array.from(code.matchAll(/<[A-Z][^<>]*?\{\.\.\.(\w+)\}/g), ([, name]) => name))].flatMap((name) => {
      const object = code.match(new RegExp(`^( *)const ${name} = \\{(?:.*|[^]*?\n\\1)\\}(.*)$`, 'm'))
      return object ? `${path}: ${name}${object[2]}` : []
    }),
  )
  expect(objects.length).toBeGreaterThan(4)
  expect(objects.filter((object) => !object.includes(' satisfies '))).toEqual([])
})

const prose = /\/\*[\s\S]*?\*\/|(?<=^|\s)\/\/.*$|^ *test\(.*$/gm
const wordsIn = (code: string) => code.replace(prose, '').match(/\w+/g) ?? []

/** After a feature is removed, this names the operations and functions that only it needed. */
test.each([
  ['src', /^\/src\/(?!app\/)/],
  ['backend', /^\/backend\/(catalogue|people|pages)\//],
])('%s/ itself uses every constant, function and class that it exports', (top, folders) => {
  const own = files.filter(([path]) => path.startsWith(`/${top}/`) && !/\.(test|kit)\.|\/testing\b/.test(path))
  const words = own.flatMap(([, code]) => wordsIn(code)).sort()
  const repeated = new Set(words.filter((word, index) => word === words[index - 1]))
  const exported = own.flatMap(([path, code]) =>
    folders.test(path)
      ? Array.from(code.matchAll(/^export (?:async )?(?:const|function|class) (\w+)/gm), ([, name = '']) => ({ name, path }))
      : [],
  )
  expect(exported.length).toBeGreaterThan(100)
  expect(exported.flatMap(({ name, path }) => (repeated.has(name) ? [] : `${name} in ${path}`))).toEqual([])
})

const namesIn = (text: string) => [...text.matchAll(/`([^`\n]+)`/g)].map(([, name = '']) => name)

test('the documents name only files that exist', () => {
  const paths = ['README.md', 'DESIGN.md', 'DEPLOY.md', 'backend/README.md']
    .flatMap((file) => namesIn(readFileSync(file, 'utf8')))
    .filter((name) => /^(src|backend|deploy|e2e)\/[\w./]+$/.test(name))
  expect(paths.length).toBeGreaterThan(20)
  expect(paths.filter((path) => !existsSync(path))).toEqual([])
})

test('the documents, comments and test names contain only names from the code', () => {
  const tests = import.meta.glob<string>('/e2e/**/*.ts', { query: '?raw', import: 'default', eager: true })
  const code = [...files, ...Object.entries(tests)]
  const words = new Set(code.flatMap(([path, text]) => wordsIn(`${path} ${text}`)))
  const texts = code.map(([path, text]) => ({ path, text: text.match(prose)?.join('\n') ?? '' }))
  // DEPLOY.md also names what belongs to phones. After "…" comes only the end of a name.
  const names = [{ path: 'DESIGN.md', text: readFileSync('DESIGN.md', 'utf8') }, ...texts].flatMap(({ path, text }) =>
    namesIn(text).flatMap((name) => (name.match(/(?<!…)\b[a-zA-Z]+[a-z][A-Z]\w*/g) ?? []).map((word) => `${word} in ${path}`)),
  )
  expect(names.length).toBeGreaterThan(200)
  expect(names.filter((name) => !words.has(name.split(' ')[0] ?? ''))).toEqual([])
})
