import { observer } from 'mobx-react-lite'
import { siteIds } from '~/api/sellers/siteIds'
import { displayCurrency } from '~/stores/appearance/displayCurrency'
import { remoteConfig } from '~/stores/config/remoteConfig'
import { Art } from './Art'

const sitesWithLightBars = [siteIds.amazon, siteIds.mercari, siteIds.rakuten, siteIds.site5]

export function currencySwitchIconForSite(siteId?: string, isWhite = false) {
  const suitsBlack = !siteId || sitesWithLightBars.includes(siteId) || remoteConfig.siteDetail(siteId)?.backColor === 'black'
  const direction = displayCurrency.value === 'jpy' ? 'jp2cn' : 'cn2jp'
  return `currency_switch_${direction}_${suitsBlack && !isWhite ? 'black' : 'white'}` as const
}

interface CurrencySwitchProps {
  /** The site whose title bar has the switch. The icon suits the bar's colour. */
  siteId?: string
  isWhite?: boolean
  className?: string
}

export const CurrencySwitch = observer(function CurrencySwitch({ siteId, isWhite, className = '' }: CurrencySwitchProps) {
  return (
    <button
      className={`tap-margin-2 grid size-36 shrink-0 place-items-center -outline-offset-2 active:opacity-60 ${className}`}
      aria-label={displayCurrency.value === 'jpy' ? '价格显示为人民币' : '价格显示为日元'}
      onClick={displayCurrency.toggle}
    >
      <Art name={currencySwitchIconForSite(siteId, isWhite)} className="size-27" />
    </button>
  )
})
