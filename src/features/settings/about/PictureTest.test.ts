import { expect, test, vi } from 'vitest'
import { remoteConfig } from '~/stores/config/remoteConfig'
import { PictureTest } from './PictureTest'

test('the picture test shows how many hosts a picture has, and which was tried last', async () => {
  vi.stubGlobal('fetch', async () => new Response('picture'))
  remoteConfig.config = {
    image_replace_host: { 3: ['https://b.example', 'https://c.example'] },
  } as unknown as typeof remoteConfig.config
  const hosts = new PictureTest()
  hosts.setLink(' https://a.example/1.png')
  await hosts.start()
  expect(hosts.hostText).toBe('Retry 1/3')
  hosts.setHost(3)
  expect(hosts.hostText).toBe('Retry 3/3')
})
