import { defineConfig } from '@playwright/test'
import base from '../../playwright.config.ts'

/** Takes one short journey through the built app in the engines of other phones: `npm run engines`. */
const webServer = { ...base.webServer, cwd: '../..' } as typeof base.webServer

export default defineConfig({
  ...base,
  webServer,
  testDir: '.',
  testMatch: 'journey.ts',
  workers: 1,
  retries: 0,
  timeout: 180_000,
})
