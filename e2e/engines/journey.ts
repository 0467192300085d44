import { createServer } from 'node:http'
import { connect, createServer as createConnection, type Socket } from 'node:net'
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

test('a page whose code was lost with the connection opens once that is back', async ({ phone, shopper }) => {
  const open = new Set<Socket>()
  let isLost = false
  const proxy = createConnection((socket) => {
    if (isLost) return socket.destroy()
    open.add(socket)
    socket.on('error', () => {}).on('close', () => open.delete(socket))
    socket.pipe(connect(port, 'localhost').on('error', () => {})).pipe(socket)
  }).listen(port + 3)
  await shopper.start(`http://localhost:${port + 3}`)
  // The app loads the code of its dialogs a moment after its start.
  const loaded = "return performance.getEntriesByType('resource').map(({ name }) => name).join()"
  for (const code of ['Modal', 'background-']) await expect.poll(() => phone.run(loaded)).toContain(code)
  await shopper.follow(`vo://mall/goods_detail?pid=${cheap?.pid}`)
  const button = await shopper.see('立即购买')
  isLost = true
  for (const socket of open) socket.destroy()
  await phone.tap(...button)
  await expect.poll(() => phone.run('return document.body.textContent')).toContain('网络不给力')
  isLost = false
  // Some browsers need a reload, which leads back to the item.
  await shopper.tapTo('立即购买', '请输入手机号', '重新打开')
  if (await shopper.shows('重新打开')) {
    await shopper.tapTo('重新打开', '立即购买')
    await shopper.tapTo('立即购买', '请输入手机号')
  }
  proxy.close()
})

test('the app can restart, open an item, return from a web page, and pay', async ({ phone, shopper }) => {
  const { start, see, tapTo, tick, restart, goOnWithin, fill, follow, pressBack, market } = shopper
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
  await market({ faults: [{ path: '/Pay/getPayTypeListByOrderSn', kind: 'slow', milliseconds: 60_000, times: 1 }] })
  await phone.tap(...(await see('提交订单')))
  await expect
    .poll(() => phone.run("return performance.getEntriesByType('resource').map(({ name }) => name).join()"))
    .toContain('Order/buyNow')
  // The order exists, and the next start opens it.
  await restart()
  await tapTo('去支付', '立即支付')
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
