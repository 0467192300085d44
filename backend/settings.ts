import { readFileSync } from 'node:fs'
import { parseEnv } from 'node:util'

/** The settings in `backend/.env`, even if the environment has others. */
export const mockSettings = parseEnv(readFileSync('backend/.env', 'utf8'))
