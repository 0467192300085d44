import { readFileSync } from 'node:fs'
import { parseEnv } from 'node:util'

/** What `backend/.env` says, whatever the environment says. */
export const mockSettings = parseEnv(readFileSync('backend/.env', 'utf8'))
