import { expect, test } from './fixture.ts'

test('a shopper goes from the sites to a goods of one category, searches within it, and changes to another site', async ({
  page,
  app,
}) => {
  await app.start()
  await app.tab('站点').click()
  await app.button('煤炉').click()
  const goods = page.getByRole('heading', { level: 3 }).filter({ visible: true })
  await expect(goods.first()).toBeVisible()

  await app.button('展开').click()
  await app.button('乐器音响').last().click()
  const kinds = page.getByRole('navigation', { name: '分类' })
  await expect(kinds.getByRole('button', { pressed: true })).toHaveText('吉他')
  await expect(goods.first()).toContainText('吉他')
  await goods.first().click()
  await expect(app.button(/购买|加入购物袋/).first()).toBeVisible()
  await page.goBack()
  await expect(kinds.getByRole('button', { pressed: true })).toHaveText('吉他')

  await app.button('煤炉，切换站点').click()
  await app.button('二街古着').click()
  await expect(app.button('二街古着，切换站点')).toBeVisible()
  await expect(goods.first()).toBeVisible()
})

test('a shopper finds a shop by its letter and narrows its goods to one brand', async ({ page, app }) => {
  await app.start('vo://mall/shop_list?site_id=4')
  await page.getByRole('searchbox').fill('asagiri')
  await app.button(/^Asagiri Camera/).click()
  await app.button(/^筛选/).click()
  await app.button('品牌').click()
  await app.button(/^CASIO/).click()
  await app.button('确定').click()
  await expect(app.button('移除CASIO')).toBeVisible()
  await app.button('完成').click()
  const goods = page.getByRole('heading', { level: 3 }).filter({ visible: true })
  await expect(goods.first()).toContainText(/カシオ|CASIO/)
  for (const name of await goods.allTextContents()) expect(name).toMatch(/カシオ|CASIO/)
})

test('sites that cannot be listed say why, and come at the next try', async ({ page, app }) => {
  await app.market({ faults: [{ path: '/Site/getConfigList', kind: 'refuse', message: '站点维护中', times: 3 }] })
  await app.start()
  await app.tab('站点').click()
  await expect(page.getByText('站点维护中')).toBeVisible()
  await app.market()
  await app.button('重新加载').click()
  await expect(app.button('煤炉')).toBeVisible()
})
