import { expect, test } from 'vitest'
import { vipLevelBadgeImageUrl, vipLevelIconUrl, vipLevelStyle, vipLevelUpHeaderImageUrl } from './vipLevelStyle'

test.each([
  [-1, 1, '', 'badge_1'],
  [0, 1, '', 'badge_1'],
  [3, 1, 'icon_3', 'badge_3'],
  [4, 2, 'icon_4', 'badge_4'],
  [6, 2, 'icon_6', 'badge_6'],
  [7, 3, 'icon_7', 'badge_7'],
  [9, 3, 'icon_9', 'badge_9'],
  [10, 4, 'icon_10', 'badge_10'],
  [11, 4, 'icon_10', 'badge_10'],
])('the membership level %i has the colours of band %i', (level, band, icon, badge) => {
  expect(vipLevelUpHeaderImageUrl(level)).toBe(`assets/vip/level_up_${band}.png`)
  expect(vipLevelStyle(level).title).toBe(['#783E00', '#45009F', '#1056E2', '#CB3704'][band - 1])
  expect(vipLevelIconUrl(level)).toBe(icon && `assets/vip/${icon}.png`)
  expect(vipLevelBadgeImageUrl(level)).toBe(`assets/vip/${badge}.png`)
})
