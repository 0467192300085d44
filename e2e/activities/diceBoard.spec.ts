import { expect, test } from '../fixture.ts'

test('the dice game gives dice for signing in and inviting, and prizes for throwing', async ({ app, page }) => {
  await app.startSignedIn()
  await app.button(/^大富翁$/).click()
  const take = async (title: string, prize: string) => {
    const dialog = page.getByRole('dialog', { name: title }).filter({ hasText: prize })
    await dialog.getByRole('button', { name: '收下' }).click()
    await expect(dialog).toBeHidden()
  }
  await take('邀请成功', '获得1枚骰子')
  await take('签到成功', '获得1枚骰子')

  const die = app.button(/掷骰子/)
  await expect(die).toContainText('x13')
  await die.click()
  await take('恭喜获得', '10积分')
  await expect(die).toContainText('x12')
  await expect(app.heading('已累积掷骰子6次')).toBeVisible()

  await app.button(/^邀请/).click()
  await app.button('试试好友接受邀请').click()
  await take('邀请成功', '获得1枚骰子')
  await expect(die).toContainText('x13')
  const { statistics } = await app.market()
  expect(statistics.filter(({ ns, mt }) => ns === 'monopoly' && mt === 'pv')).toHaveLength(2)

  await app.button('返回').click()
  await expect(app.button('今日已签到')).toBeVisible()
})

test.describe('with reduced motion', () => {
  test.use({ contextOptions: { reducedMotion: 'reduce' } })

  test('a round of the dice game ends, and the next one begins', async ({ app, page }) => {
    await app.startSignedIn()
    await app.open('vo://mall/sign')
    const dialogButton = app.button('收下')
    const end = page.getByText('开启新周目')
    // Taps the topmost button again and again, until the year on the board is over.
    await expect(async () => {
      const thrown = page.getByRole('dialog').getByRole('button', { name: /^\d点$/ })
      for (const one of [dialogButton, thrown, app.button(/掷骰子/)])
        if (await one.isVisible()) await one.click({ timeout: 1000 }).catch(() => {})
      await expect(end).toBeVisible({ timeout: 100 })
    }).toPass({ intervals: [100], timeout: 50_000 })
    await app.button('马上开始').click()
    await expect(app.heading('已累积掷骰子16次')).toBeVisible()
    await expect(app.button(/掷骰子/)).toContainText('x5')
  })
})
