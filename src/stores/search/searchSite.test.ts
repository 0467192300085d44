import { expect, test } from 'vitest'
import { parseRemoteAppConfig } from '~/api/content/config'
import { remoteConfig } from '../config/remoteConfig'
import { searchSite } from './searchSite'

test('before the first choice, the first site with an id is searched', () => {
  const site_config = { jump: [{ action: 'vo://mall/main' }], detail: [{ id: '8' }, { id: '13' }] }
  remoteConfig.config = parseRemoteAppConfig({ index_bottom: {}, site_config })
  expect(searchSite.current).toBe('8')
})
