import type { Locator } from '@playwright/test'
import { expect, test } from '../fixture.ts'

const background = (control: Locator) => control.evaluate((element) => getComputedStyle(element).backgroundColor)

for (const colorScheme of ['light', 'dark'] as const)
  test.describe(`on a ${colorScheme} phone with high contrast`, () => {
    test.use({ contextOptions: { forcedColors: 'active', reducedMotion: 'reduce' }, colorScheme })

    test('selected tabs and switches that are on are recognisable', async ({ page, app }) => {
      await app.startSignedIn()
      expect(await background(app.tab('我的'))).not.toBe(await background(app.tab('首页')))
      await app.button('设置').click()
      const dial = page.getByRole('switch').first()
      const [track, thumb] = [await background(dial), await background(dial.locator('span'))]
      expect(thumb).not.toBe(track)
      await dial.click()
      await expect.poll(() => background(dial)).not.toBe(track)
      expect(await background(dial.locator('span'))).not.toBe(await background(dial))
    })
  })
