import { defineConfig } from '@playwright/test'
import base from '../../playwright.config.ts'
import { phones } from './phones.ts'
import type { Engine } from './shopper.ts'

/** Takes one short journey through the built app in the engines of other phones, and opens a hostile page there: `npm run engines`. */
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
