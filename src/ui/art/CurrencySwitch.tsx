import { observer } from 'mobx-react-lite'
import { displayCurrency } from '~/stores/displayCurrency'
import { remoteConfig } from '~/stores/remoteConfig'
import { Art } from './Art'

const sitesWithLightBars = ['2', '3', '4', '5']

/** The icon of the currency in force, in black, or in white for the dark bars of some sites. */
export const currencySwitchIconAsset = (tone: 'black' | 'white' = 'black') =>
  `assets/search/currency_switch_${displayCurrency.value === 'jpy' ? 'jp2cn' : 'cn2jp'}_${tone}.png`

export const currencySwitchIconForSite = (siteId: string) =>
  currencySwitchIconAsset(
    sitesWithLightBars.includes(siteId) || remoteConfig.siteDetail(siteId)?.backColor === 'black' ? 'black' : 'white',
  )

interface CurrencySwitchProps {
  /** On the bar of a site: the icon suits its colour. */
  siteId?: string
  /** A white button over a list. Otherwise it is the icon alone. */
  isFloating?: boolean
  className?: string
}

/** Shows all prices in the other currency. */
export const CurrencySwitch = observer(function CurrencySwitch({ siteId, isFloating, className = '' }: CurrencySwitchProps) {
  return (
    <button
      className={`grid size-45 shrink-0 place-items-center rounded-full active:opacity-60 ${isFloating ? 'bg-white shadow-float' : ''} ${className}`}
      aria-label={displayCurrency.value === 'jpy' ? '价格显示为人民币' : '价格显示为日元'}
      onClick={displayCurrency.toggle}
    >
      <Art name={siteId ? currencySwitchIconForSite(siteId) : currencySwitchIconAsset()} className="size-27" />
    </button>
  )
})
