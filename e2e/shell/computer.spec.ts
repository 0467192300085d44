import { expect, test } from '../fixture.ts'
import { findBrowser } from '../programs.js'

// A window with a mouse, whose scroll bars take space.
test.use({
  viewport: { width: 1280, height: 800 },
  isMobile: false,
  hasTouch: false,
  launchOptions: { executablePath: findBrowser(), ignoreDefaultArgs: ['--hide-scrollbars'] },
})

test('on a computer, the three steps of 三步买遍日本 are side by side', async ({ app, page }) => {
  await app.start()
  const steps = page.getByRole('button', { name: /^[123] / })
  await expect(steps).toHaveCount(3)
  const boxes = await Promise.all([0, 1, 2].map((index) => steps.nth(index).boundingBox()))
  expect(new Set(boxes.map((box) => box?.y)).size).toBe(1)
})
