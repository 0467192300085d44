import { yenText, yuanText } from '~/ui/text/price/amounts'

interface GoodsFeeProps {
  yen: string | undefined
  yuan: string | undefined
}

/** What the service takes for buying a goods, for the low line under it. */
export const GoodsFee = ({ yen, yuan }: GoodsFeeProps) => (
  <p className="text-12 text-slate leading-17 tabular-nums">
    手续费：<span className="text-ink">{yen ? yenText(yen) : '-'}</span>{' '}
    {yuan && <span className="whitespace-nowrap">{yuanText(yuan)}</span>}
  </p>
)
