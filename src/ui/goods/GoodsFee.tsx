import { yenText, yuanText } from '~/ui/text/price/amounts'

interface GoodsFeeProps {
  yen: string | undefined
  yuan: string | undefined
}

/** The service's fee for buying an item, for the low line under the goods. There is none to pay where the price includes it. */
export const GoodsFee = ({ yen, yuan }: GoodsFeeProps) => (
  <p className="text-12 text-slate leading-17 tabular-nums">
    手续费：<span className="text-ink">{yen === '0' ? '已含在价格中' : yen ? yenText(yen) : '-'}</span>{' '}
    {yuan && yen !== '0' && <span className="whitespace-nowrap">{yuanText(yuan)}</span>}
  </p>
)
