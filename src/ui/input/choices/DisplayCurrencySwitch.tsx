import { ArrowLeftRight } from 'lucide-react'
import { observer } from 'mobx-react-lite'
import { displayCurrency } from '~/stores/appearance/displayCurrency'

const currencies = [
  ['jpy', '日元'],
  ['rmb', '人民币'],
] as const

export const DisplayCurrencySwitch = observer(function DisplayCurrencySwitch({ className = '' }: { className?: string }) {
  return (
    <button
      className={`tap-margin-8 flex shrink-0 items-center rounded-full bg-mist p-2 text-12 text-slate ${className}`}
      aria-label={`日元人民币切换，价格现在显示为${displayCurrency.value === 'jpy' ? '日元' : '人民币'}`}
      onClick={displayCurrency.toggle}
    >
      {currencies.map(([currency, name]) => (
        <span
          key={currency}
          className="rounded-full px-8 py-3 leading-16 @max-[19em]:not-data-on:hidden data-on:bg-white data-on:font-medium data-on:text-ink data-on:shadow-soft"
          data-on={displayCurrency.value === currency || undefined}
        >
          {name}
        </span>
      ))}
      <ArrowLeftRight size={14} className="mx-5 hidden @max-[19em]:block" aria-hidden />
    </button>
  )
})
