import { beforeEach, expect, test } from 'vitest'
import { personalCenter } from '~/stores/user/personalCenter'
import { signInAs, startMockBackEnd } from '~backend/testing'
import { NicknameEdit } from './NicknameEdit'

beforeEach(async () => {
  startMockBackEnd()
  await signInAs('13800001111')
  await personalCenter.refresh()
})

test.each([
  ['  ', '请输入昵称'],
  ['澄岫官方客服', '昵称不能冒充官方，请换一个'],
  ['一二三四五六七八九十一二三', '昵称最多12个字'],
])('the nickname "%s" is refused and stays in the field: %s', async (text, reason) => {
  const nicknameBefore = personalCenter.value?.user_info.nickname
  const edit = new NicknameEdit()
  edit.setText(text)
  expect(await edit.save()).toBe(false)
  expect([edit.text, edit.failure]).toEqual([text, reason])
  expect(personalCenter.value?.user_info.nickname).toBe(nicknameBefore)
})

test('a new nickname shows at once, and is saved', async () => {
  const edit = new NicknameEdit()
  edit.setText(' 阿岫 ')
  expect(await edit.save()).toBe(true)
  expect(personalCenter.value?.user_info.nickname).toBe('阿岫')
  await personalCenter.refresh()
  expect(personalCenter.value?.user_info.nickname).toBe('阿岫')
})
