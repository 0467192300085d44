import { defineConfig } from '@playwright/test'
import base from '../playwright.config.ts'

const webServer = { ...base.webServer, cwd: '..' } as typeof base.webServer

export default defineConfig({
  ...base,
  webServer,
  projects: undefined,
  testDir: '.',
  testMatch: ['speed.ts', 'firstTap.ts', 'orders.ts'],
  workers: 1,
  timeout: 600_000,
  reporter: 'line',
})
