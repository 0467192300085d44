import { afterEach, expect, test } from 'vitest'
import { displayCurrency } from '~/stores/appearance/displayCurrency'
import { remoteConfig } from '~/stores/config/remoteConfig'
import { currencySwitchIconForSite } from './CurrencySwitch'

afterEach(() => {
  displayCurrency.value = 'jpy'
})

test.each([
  ['4', 'white', 'black'],
  ['13', 'black', 'black'],
  ['13', 'Black', 'white'],
  ['99', 'black', 'white'],
])('the currency icon on site %s with a %s `backColor` is %s', (siteId, backColor, tone) => {
  remoteConfig.config = {
    site_config: {
      detail: [
        { id: '4', backColor },
        { id: '13', backColor },
      ],
    },
  } as unknown as typeof remoteConfig.config
  expect(currencySwitchIconForSite(siteId)).toBe(`currency_switch_jp2cn_${tone}`)
})

test('the currency icon changes with the currency', () => {
  displayCurrency.toggle()
  expect(currencySwitchIconForSite()).toBe('currency_switch_cn2jp_black')
})
