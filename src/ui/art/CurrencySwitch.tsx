import { observer } from 'mobx-react-lite'
import { displayCurrency } from '~/stores/look/displayCurrency'
import { Art } from './Art'

interface CurrencySwitchProps {
  /** The switch stands on dark ground, so its icon is white. */
  isWhite?: boolean
  className?: string
}

/** Shows all prices in the other currency. */
export const CurrencySwitch = observer(function CurrencySwitch({ isWhite, className = '' }: CurrencySwitchProps) {
  const isInYen = displayCurrency.value === 'jpy'
  return (
    <button
      className={`relative grid size-36 shrink-0 place-items-center before:absolute before:-inset-2 active:opacity-60 ${className}`}
      aria-label={isInYen ? '价格显示为人民币' : '价格显示为日元'}
      data-passing={!isInYen || undefined}
      onClick={displayCurrency.toggle}
    >
      <Art
        name={`assets/search/currency_switch_${isInYen ? 'jp2cn' : 'cn2jp'}_${isWhite ? 'white' : 'black'}.png`}
        className="size-27"
      />
    </button>
  )
})
