import { sampleNamed } from '../../backend/catalogue/detail/samples/index.ts'
import { type App, expect, test } from '../fixture.ts'

const { pid, siteId } = sampleNamed('卖家可选备注')
const withNotes = `vo://mall/goods_detail?pid=${pid}&site_id=${siteId}`

async function changeUser(app: App, mobile: string) {
  await app.start()
  await app.tab('我的').click()
  await app.button('设置').click()
  await app.button('退出登录').click()
  await app.button('确定').click()
  await app.button('立即登录/注册').click()
  await app.signIn(mobile)
  await expect(app.button('立即登录/注册')).toBeHidden()
}

test('the next user on a phone finds no notes or consents of another', async ({ app, page }) => {
  const notes = app.button('卖家可选备注')
  const notices = page.getByRole('group', { name: '下单须知' }).getByRole('checkbox')
  const checkOut = async (hasNoted = true) => {
    await app.button('立即购买').click()
    if (!hasNoted) await app.button('直接加购').click()
    await app.button('确认选择').click()
    await expect(notices).toHaveCount(4)
  }
  await app.startSignedIn()
  await app.open(withNotes)
  await notes.click()
  await page.getByPlaceholder('请填写 20文字以内').fill('花子')
  await app.button('保存备注').click()
  await expect(notes).toContainText('已填1项')
  await checkOut()
  await page.getByText('已充分了解风险，开启默认勾选').click()
  await expect(notices.first()).toBeChecked()

  await changeUser(app, '13900002222')
  await app.open(withNotes)
  await expect(notes).toContainText('已填0项')
  await checkOut(false)
  await expect(notices.first()).not.toBeChecked()

  await changeUser(app, '13800001111')
  await app.open(withNotes)
  await expect(notes).toContainText('已填1项')
  await checkOut()
  await expect(notices.first()).toBeChecked()
})
