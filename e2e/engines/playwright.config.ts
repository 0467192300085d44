import { defineConfig } from '@playwright/test'
import base from '../../playwright.config.ts'
import { phones } from './phones.ts'
import type { Engine } from './shopper.ts'

/** Tests the built app briefly in the browser engines of other phones, also with a hostile page: `npm run engines`. */
const webServer = { ...base.webServer, cwd: '../..' } as typeof base.webServer

export default defineConfig<Engine>({
  ...base,
  webServer,
  testDir: '.',
  testMatch: ['journey.ts', 'hostile.ts'],
  workers: 1,
  retries: 0,
  timeout: 180_000,
  projects: (Object.keys(phones) as Engine['engine'][]).map((engine) => ({ name: engine, use: { engine } })),
})
