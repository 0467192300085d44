import { afterEach, expect, test, vi } from 'vitest'
import { userStore } from '~/stores/user/user'
import { weChat } from '~backend/otherApps/weChat'
import { miniProgramType, openWeChatMiniProgram, openWeChatMiniProgramWithUser } from './weChat'

const launch = vi.spyOn(weChat, 'openMiniProgram').mockResolvedValue({})
afterEach(() => {
  launch.mockClear()
  miniProgramType.chosen = 0
})

test.each([
  ['/pages/a', '/pages/a?user_id=7'],
  ['/pages/a?b=%26&c=1', '/pages/a?b=%26&c=1&user_id=7'],
  ['https://[', ''],
])('the link "%s" opens the mini-program at "%s"', async (link, path) => {
  userStore.storeUserId({ uid: 7 })
  await openWeChatMiniProgramWithUser(link)
  await vi.waitFor(() => expect(launch).toHaveBeenCalledExactlyOnceWith({ username: 'gh_chengxiu', path, type: 0 }))
})

test('another mini-program opens in the version that was chosen', async () => {
  miniProgramType.chosen = 2
  await openWeChatMiniProgram('pages/index', 'gh_customs')
  await vi.waitFor(() => expect(launch).toHaveBeenCalledExactlyOnceWith({ username: 'gh_customs', path: 'pages/index', type: 2 }))
})
