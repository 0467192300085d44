import { groupDigits } from './amounts'
import { YuanEstimate, type YuanEstimateProps } from './YuanEstimate'

const tones = { red: 'text-red', grape: 'text-grape', ink: 'text-ink', green: 'text-green', grey: 'text-slate' }
type PriceTone = keyof typeof tones

/** The back end sends "0" if a price isn't known. */
export const isPrice = (amount?: string): amount is string => Boolean(amount) && amount !== '0'

export interface PriceTextProps {
  amount: string | undefined
  yuan?: YuanEstimateProps['amount']
  rate?: YuanEstimateProps['rate']
  size?: number
  unit?: string
  unitSize?: number
  tone?: PriceTone
  prefix?: string
  prefixSize?: number
  /** For a sum: it is black, and 0 is a real amount. */
  isSum?: boolean
  placeholder?: string
}

const maxLength = 9

/**
 * The text size of a price, in CSS. It fits a grid of two columns on narrow phones, and grows with the phone's text size up to
 * `max` percent of the screen's width per pixel. `--price-scale` lowers that limit in narrow cards. To fit `--price-width`, a
 * price `width` pixels wide shrinks by up to an eighth.
 */
const scaled = (size: number, max: number, width: number) => {
  const baseSize = `min(${size}px, ${(size / 3.5).toFixed(2)}vw)`
  const scaledSize = `max(${baseSize}, min(${baseSize} * var(--text-scale, 1), var(--price-scale, 1) * ${(size * max).toFixed(2)}vw))`
  return { fontSize: `clamp(0.875 * ${scaledSize}, var(--price-width, 100vw) * ${(size / width).toFixed(4)}, ${scaledSize})` }
}

/** The space for a price, in percent of the screen's width for each pixel of text size: large prices have more of it. */
const widthPerPixel = 1.85
const widthOfFigure = 0.55

export const PriceText = ({ yuan, rate, ...price }: PriceTextProps) =>
  yuan ? (
    <span className="inline-block max-w-full leading-none">
      <Price {...price} />
      {/* Large digits have a large comma, which extends below the line. */}
      <span className="block text-12 text-slate leading-17" style={{ marginTop: (price.size ?? 18) / 6 }}>
        <YuanEstimate className="" amount={yuan} rate={rate} />
      </span>
    </span>
  ) : (
    <Price {...price} />
  )

/** Long numbers are smaller. If they don't fit on one line, it breaks after the `prefix`, then before the unit. */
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
  const figures = isKnown ? groupDigits(amount) : '-'
  const figureSize = Math.min(size, (size * maxLength) / figures.length)
  const width = figures.length * widthOfFigure * figureSize + unit.length * unitSize
  const max = (size * widthPerPixel) / width
  const price = (
    <>
      <span className="whitespace-nowrap font-digit font-semibold tabular-nums" style={scaled(figureSize, max, width)}>
        {figures}
      </span>
      {/\d/.test(figures) && (
        <>
          <wbr />
          <span className="ml-1 whitespace-nowrap font-medium" style={scaled(unitSize, max, width)}>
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
          <span className="mr-3 whitespace-nowrap text-slate" style={scaled(prefixSize, max, width)}>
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
