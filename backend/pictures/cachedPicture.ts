import { createHash } from 'node:crypto'
import { mkdirSync, readdirSync, readFileSync, renameSync, rmSync, statSync, writeFileSync } from 'node:fs'

const home = 'node_modules/.cache/pictures'
let folder = ''

/** A digest of all source files of pictures, so that a changed file takes effect at the next start. */
function edition() {
  const files = readdirSync('backend/pictures', { recursive: true, withFileTypes: true })
  const stamps = files.map(({ parentPath, name }) => statSync(`${parentPath}/${name}`).mtimeMs)
  return digestOf(`${files.length} ${stamps.join()}`)
}

const digestOf = (text: string) => createHash('sha1').update(text).digest('hex')

function open() {
  folder = `${home}/${edition()}`
  mkdirSync(folder, { recursive: true })
  for (const older of readdirSync(home)) if (!folder.endsWith(older)) rmSync(`${home}/${older}`, { recursive: true, force: true })
}

/** `what` must name everything on the picture, since it is kept for later runs. */
export async function cachedPicture(what: string, make: () => Promise<Uint8Array>): Promise<Uint8Array> {
  if (!folder) open()
  const file = `${folder}/${digestOf(what)}.webp`
  try {
    return readFileSync(file)
  } catch {
    const picture = await make()
    // Another process may have removed the folder, if it was started after a change.
    mkdirSync(folder, { recursive: true })
    // Renamed when complete, since another process may read the same picture now.
    writeFileSync(`${file}.${process.pid}`, picture)
    renameSync(`${file}.${process.pid}`, file)
    return picture
  }
}
