// Finds programs for the tests, and for setup.js, which runs before anything is installed.
import { existsSync } from 'node:fs'
import { delimiter, join } from 'node:path'

/**
 * Returns the path of a program: the one in a variable such as `NGINX`, or else the one on the PATH.
 * @param {string} name
 */
export function findProgram(name) {
  const folders = [...(process.env.PATH ?? '').split(delimiter), 'node_modules/.bin']
  return process.env[name.toUpperCase().replace(/\W/g, '_')] || folders.map((folder) => join(folder, name)).find(existsSync)
}

/** The path of the installed browser. If there is none, Playwright uses the one that it has downloaded. */
export const findBrowser = () => process.env.CHROMIUM || findProgram('chromium-headless-shell') || findProgram('chromium')
