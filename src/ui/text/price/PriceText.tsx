import { grouped } from './amounts'
import { YuanEstimate, type YuanEstimateProps } from './YuanEstimate'

const tones = { red: 'text-red', grape: 'text-grape', ink: 'text-ink', green: 'text-green', grey: 'text-slate' }
type PriceTone = keyof typeof tones

/** "0" stands for a price that isn't known. */
export const isPrice = (amount?: string): amount is string => Boolean(amount) && amount !== '0'

export interface PriceTextProps {
  /** As the back end writes it. */
  amount: string | undefined
  /** What it comes to in yuan, for the line beneath. */
  yuan?: YuanEstimateProps['amount']
  /** Yuan for one yen, said with them. */
  rate?: YuanEstimateProps['rate']
  size?: number
  unit?: string
  unitSize?: number
  tone?: PriceTone
  prefix?: string
  prefixSize?: number
  /** For what is summed up: it is in ink, and may truly come to 0. */
  isSum?: boolean
  /** Stands in for a missing price, which shows as "-" otherwise. */
  placeholder?: string
}

const longest = 9

/**
 * Phones narrower than 345 get smaller words and figures, so that a price keeps to its line in a grid of two columns. Who has all
 * texts larger gets larger prices too, up to `most` of the screen's width for each pixel. Where cards are narrower than half a
 * screen, `--price-room` says by how much.
 */
const scaled = (size: number, most: number) => {
  const usual = `min(${size}px, ${(size / 3.45).toFixed(2)}vw)`
  return { fontSize: `max(${usual}, min(${usual} * var(--text-scale, 1), var(--price-room, 1) * ${(size * most).toFixed(2)}vw))` }
}

/** The larger a price is meant to be, the more room it has: so much of the screen's width, in percent, for each pixel of its size. */
const roomPerPixel = 1.85
const widthOfFigure = 0.55

/** One price on one line: big figures, and small words around them. Yuan stand beneath it, on the same edge. */
export const PriceText = ({ yuan, rate, ...price }: PriceTextProps) =>
  yuan ? (
    <span className="inline-block max-w-full leading-none">
      <Price {...price} />
      <YuanEstimate className="mt-2 block text-12 text-slate leading-17" amount={yuan} rate={rate} />
    </span>
  ) : (
    <Price {...price} />
  )

/**
 * An amount with its unit. Many figures are drawn smaller. Where the room is too narrow for all, first the words before the amount get a line
 * of their own, then the unit.
 */
function Price({
  amount,
  size = 18,
  unit = '日元',
  unitSize = Math.round(size * 0.72),
  isSum,
  tone = isSum ? 'ink' : 'red',
  prefix,
  prefixSize = 13,
  placeholder,
}: Omit<PriceTextProps, 'yuan' | 'rate'>) {
  const isKnown = isSum ? Boolean(amount) : isPrice(amount)
  if (placeholder && !isKnown) return <span className="text-13 text-slate">{placeholder}</span>
  const figures = isKnown ? grouped(amount) : '-'
  const figureSize = Math.min(size, (size * longest) / figures.length)
  const width = figures.length * widthOfFigure * figureSize + unit.length * unitSize
  const most = (size * roomPerPixel) / width
  const price = (
    <>
      <span className="whitespace-nowrap font-digit font-semibold tabular-nums" style={scaled(figureSize, most)}>
        {figures}
      </span>
      {/\d/.test(figures) && (
        <>
          <wbr />
          <span className="ml-1 whitespace-nowrap font-medium" style={scaled(unitSize, most)}>
            {unit}
          </span>
        </>
      )}
    </>
  )
  return (
    <span className={`inline-block max-w-full shrink-0 ${tones[tone]}`}>
      {prefix ? (
        <>
          <span className="mr-3 whitespace-nowrap text-slate" style={scaled(prefixSize, most)}>
            {prefix}
          </span>
          <span className="inline-block max-w-full">{price}</span>
        </>
      ) : (
        price
      )}
    </span>
  )
}
