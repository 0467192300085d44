import { observer } from 'mobx-react-lite'
import { remoteConfig } from '~/stores/config/remoteConfig'
import { displayCurrency } from '~/stores/look/displayCurrency'
import { Art } from './Art'

const sitesWithLightBars = ['2', '3', '4', '5']

/** The icon of the currency in force, readable on the site's own colour, or on white. */
export function currencySwitchIconForSite(siteId?: string) {
  const isBlack = !siteId || sitesWithLightBars.includes(siteId) || remoteConfig.siteDetail(siteId)?.backColor === 'black'
  const direction = displayCurrency.value === 'jpy' ? 'jp2cn' : 'cn2jp'
  return `assets/search/currency_switch_${direction}_${isBlack ? 'black' : 'white'}.png`
}

interface CurrencySwitchProps {
  /** On the bar of a site: the icon suits its colour. */
  siteId?: string
  /** A white button over a list. Otherwise it is the icon alone. */
  isFloating?: boolean
  onClick?: () => void
  className?: string
}

/** Shows all prices in the other currency. */
export const CurrencySwitch = observer(function CurrencySwitch({
  siteId,
  isFloating,
  onClick = displayCurrency.toggle,
  className = '',
}: CurrencySwitchProps) {
  const look = isFloating
    ? 'size-45 rounded-full bg-white shadow-float will-change-transform'
    : 'relative size-36 before:absolute before:-inset-2'
  return (
    <button
      className={`grid shrink-0 place-items-center active:opacity-60 ${look} ${className}`}
      aria-label={displayCurrency.value === 'jpy' ? '价格显示为人民币' : '价格显示为日元'}
      onClick={() => onClick()}
    >
      <Art name={currencySwitchIconForSite(siteId)} className="size-27" />
    </button>
  )
})
