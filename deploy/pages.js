// Writes the web pages of backend/web/ and their pictures to dist/pages, for the host m.example.org: `npm run pages`.
import { copyFileSync, mkdirSync, rmSync, writeFileSync } from 'node:fs'
import { dirname } from 'node:path'
import { createServer, loadEnv } from 'vite'

const [, , folder = 'dist/pages'] = process.argv
const { VITE_MAIN_DOMAIN } = loadEnv('online', '.')
if (!VITE_MAIN_DOMAIN) throw new Error('Set VITE_MAIN_DOMAIN, as for the build.')
process.env.APP_ORIGIN = `https://www.${VITE_MAIN_DOMAIN}`

const server = await createServer({
  appType: 'custom',
  logLevel: 'error',
  server: { middlewareMode: true, watch: null, ws: false },
})
const { pages } = await server.ssrLoadModule('/backend/web/index.ts')
const { renderPage } = await server.ssrLoadModule('/backend/web/shell.ts')
const { drawPicture } = await server.ssrLoadModule('/backend/pictures/index.ts')

function save(file, content) {
  mkdirSync(dirname(folder + file), { recursive: true })
  writeFileSync(folder + file, content)
}

async function savePage(path, page, file = path) {
  const html = renderPage(page, path)
  save(`${file}.html`, html)
  for (const [, name] of html.matchAll(/"\/picture\/([\w-]+)\.webp/g))
    save(`/picture/${name}.webp`, (await drawPicture(name)).body)
}

rmSync(folder, { recursive: true, force: true })
for (const [path, page] of Object.entries(pages))
  if (typeof page === 'object') await savePage(path, page, path === '/' ? '/index' : path)
// Pages that are functions depend on the request, so the back end responds with them. The calculator has just two forms.
const calculator = '/Tools/calculator'
await savePage(calculator, pages[calculator]({}))
await savePage(calculator, pages[calculator]({ type: 'tax' }), `${calculator}.tax`)
copyFileSync('public/icon.svg', `${folder}/icon.svg`)
await server.close()
