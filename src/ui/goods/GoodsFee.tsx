import { yenText, yuanEstimateText } from '~/ui/text/price/amounts'

interface GoodsFeeProps {
  yen: string | undefined
  yuan: string | undefined
}

export const GoodsFee = ({ yen, yuan }: GoodsFeeProps) => (
  <p className="text-12 text-slate leading-17 tabular-nums">
    手续费：<span className="text-ink">{yen === '0' ? '已含在价格中' : yen ? yenText(yen) : '-'}</span>{' '}
    {yuan && yen !== '0' && <span className="whitespace-nowrap">{yuanEstimateText(yuan)}</span>}
  </p>
)
