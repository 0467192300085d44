import { createServer } from 'node:http'
import { expect } from '@playwright/test'
import { goods } from '../../backend/catalogue/goods.ts'
import { port, test } from './shopper.ts'

const cheap = goods.find(({ auction, stock, price, siteId }) => !auction && stock > 3 && price < 10_000 && siteId === '4')

/** A website outside the app, where each tap opens another page. */
const stranger = createServer((_, response) => {
  response.setHeader('content-type', 'text/html')
  response.end(`<a href="${Math.random()}" style="position: fixed; inset: 0">next</a>`)
})
test.beforeAll(() => void stranger.listen(port + 1))
test.afterAll(() => void stranger.close())

test('the app starts although the code of its first screen fails to load once', async ({ phone, shopper }) => {
  let isLost = false
  const proxy = createServer(async ({ url = '' }, response) => {
    if (url.includes('/assets/home-') && !isLost) {
      isLost = true
      return response.writeHead(404).end()
    }
    const original = await fetch(`http://localhost:${port}${url}`)
    response.writeHead(original.status, { 'content-type': original.headers.get('content-type') ?? '' })
    response.end(Buffer.from(await original.arrayBuffer()))
  }).listen(port + 3)
  await phone.open(`http://localhost:${port + 3}/`)
  await shopper.see('搜索')
  expect(isLost).toBe(true)
  proxy.close()
})

test('the app can restart, open an item, return from a web page, and pay', async ({ shopper }) => {
  const { start, see, tapTo, tick, restart, goOnWithin, fill, follow, pressBack } = shopper
  await start()
  await restart()
  await tapTo('我的', '立即登录/注册')
  await tapTo('立即登录/注册', '请输入手机号')
  await fill('请输入手机号', '13800001111')
  await fill('验证码', '8888')
  await tick('查看并同意')
  await tapTo('登录领专属福利', '设置')

  await follow(`vo://mall/goods_detail?pid=${cheap?.pid}`)
  await see('立即购买')
  await follow(`vo://mall/http?url=http://localhost:${port + 1}/`)
  for (let pages = 0; pages < 3; pages++) await goOnWithin('localhost')
  await see('从localhost打开')
  await pressBack()

  await tapTo('立即购买', '确认选择')
  await tapTo('确认选择', '提交订单')
  for (const notice of ['澄岫市集代购无法', '商品在到达', '由于海淘', '确保您购买']) await tick(notice)
  await tapTo('提交订单', '立即支付')
  await tapTo('立即支付', '支付成功')
})

test('a list stays at its place when its next page arrives', async ({ phone, shopper }) => {
  const inList = (script: string) =>
    phone.run(`const list = document.elementFromPoint(innerWidth / 2, innerHeight / 2).closest('.scroller'); ${script}`)
  const heightOfList = async () => Number(await inList('return list.scrollHeight'))
  await shopper.start()
  await shopper.follow('vo://mall/goodsPool?source_id=newyear')
  await expect.poll(() => inList("return list.querySelectorAll('[role=list] h3').length"), { timeout: 30_000 }).toBeGreaterThan(4)
  for (let pages = 0; pages < 3; pages++) {
    const height = await heightOfList()
    const place = Number(await inList('list.scrollTop = list.scrollHeight; return list.scrollTop'))
    await expect.poll(heightOfList, { timeout: 30_000 }).toBeGreaterThan(height)
    await shopper.see('价格')
    expect(Number(await inList('return list.scrollTop'))).toBeGreaterThan(place - 100)
  }
})
