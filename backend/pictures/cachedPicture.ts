import { createHash } from 'node:crypto'
import { mkdirSync, readdirSync, readFileSync, renameSync, rmSync, statSync, writeFileSync } from 'node:fs'

const home = 'node_modules/.cache/pictures'
let folder = ''

/** Names all that pictures are made from, so that a changed thing or drawing is seen at once. */
function edition() {
  const files = readdirSync('backend/pictures', { recursive: true, withFileTypes: true })
  const stamps = files.map(({ parentPath, name }) => statSync(`${parentPath}/${name}`).mtimeMs)
  return digestOf(`${files.length} ${stamps.join()}`)
}

const digestOf = (text: string) => createHash('sha1').update(text).digest('hex')

/** Opens the folder of this edition, and removes those of older ones. */
function open() {
  folder = `${home}/${edition()}`
  mkdirSync(folder, { recursive: true })
  for (const older of readdirSync(home)) if (!folder.endsWith(older)) rmSync(`${home}/${older}`, { recursive: true, force: true })
}

/** Makes a picture once for this run and all later ones. `what` says all that is on it. */
export async function cachedPicture(what: string, make: () => Promise<Uint8Array>): Promise<Uint8Array> {
  if (!folder) open()
  const file = `${folder}/${digestOf(what)}.webp`
  try {
    return readFileSync(file)
  } catch {
    const picture = await make()
    // Another process may have removed the folder, if it was started after a change.
    mkdirSync(folder, { recursive: true })
    // Another process may want the same picture at this moment, and must not read half of it.
    writeFileSync(`${file}.${process.pid}`, picture)
    renameSync(`${file}.${process.pid}`, file)
    return picture
  }
}
