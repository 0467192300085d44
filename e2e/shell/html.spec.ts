import { expect, test } from '../fixture.ts'

const run = `document.title = '入侵'`
const wicked = `<p>文章开头</p>
<script>${run}</script><svg onload="${run}"></svg><details open ontoggle="${run}">详情</details>
<img src="/none.png" onerror="${run}"><video><source src="/none.mp4" onerror="${run}"></video>
<iframe src="https://spy.example"></iframe><link rel="stylesheet" href="https://spy.example/a.css">
<p style="background:url(https://spy.example/a.png)">背景</p><meta http-equiv="refresh" content="0;url=https://spy.example">
<form action="https://spy.example"><input name="captcha"><button>提交验证码</button></form>
<div style="position:fixed;inset:0;z-index:99">盖住页面</div><i class="iconfont fixed inset-0 z-99">再盖一层</i>
<a href="javascript:${run}">脚本</a> <a href=" java&#10;script:${run}">换行脚本</a> <a href="data:text/html,<script>${run}</script>">数据</a>
<a href="vo://mall/http?url=javascript:${encodeURIComponent(run)}">绕路脚本</a>
<a href="vo://mall/copy?text=${encodeURIComponent('骗子的账号')}">抄走</a>
<a href="//m.mall-web.test/Help/index">帮助</a>
<math><mtext><table><mglyph><style><!--</style><img title="--&gt;&lt;img src onerror=&quot;${run}&quot;&gt;">`

test('hostile HTML in a message runs and covers nothing, and only opens pages', async ({ app, page, context }) => {
  const strange: string[] = []
  context.on('page', (opened) => strange.push(opened.url()))
  page.on('request', (request) => request.url().includes('spy.example') && strange.push(request.url()))
  const message = { id: 1, title: '中奖通知', content: wicked }
  await page.route('**/Message/getMessageById*', (route) => route.fulfill({ json: { code: 0, msg: '', data: message } }))
  await app.start('vo://mall/message_detail?message_id=1')
  await app.signIn()

  const title = app.heading('中奖通知')
  const text = page.locator('.html-content')
  await expect(text).toContainText('文章开头')
  const url = page.url()
  await expect(text.locator('script, svg, iframe, link, meta, form, input, button')).toHaveCount(0)
  for (const name of ['脚本', '换行脚本', '数据', '绕路脚本', '抄走']) {
    await text.getByText(name, { exact: true }).click()
    await expect(title).toBeVisible()
  }
  await page.waitForTimeout(500)
  await expect(page.getByText(/内容已复制|复制失败/)).toHaveCount(0)
  expect(page.url()).toBe(url)
  expect(strange).toEqual([])
  await expect(page).toHaveTitle('澄岫市集')

  await text.getByText('帮助', { exact: true }).click()
  await expect(app.heading('帮助中心')).toBeVisible()
  await app.button('返回').click()
  await expect(title).toBeVisible()
})
