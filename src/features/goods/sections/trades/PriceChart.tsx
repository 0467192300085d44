import dayjs from 'dayjs'
import { useEffect, useRef, useState } from 'react'
import UPlot from 'uplot'
import 'uplot/dist/uPlot.min.css'
import type { GoodsTradeRecord } from '~/api/goods/description'
import { yenText } from '~/ui/text/price/amounts'
import { namedDays, priceCurve, priceRange } from './priceCurve'

interface Touched {
  left: number
  top: number
  day: number
  price: number
}

const height = 200
const labels = { stroke: '#6e6e6e', font: '11px sans-serif', ticks: { show: false } }

/** How the price has moved. A touched day tells its price. */
export default function PriceChart({ trades }: { trades: GoodsTradeRecord[] }) {
  const place = useRef<HTMLDivElement>(null)
  const [touched, setTouched] = useState<Touched>()
  useEffect(() => {
    if (!place.current) return
    const element = place.current
    const chart = new UPlot(optionsFor(trades, element.clientWidth, setTouched), dataOf(trades), element)
    const watcher = new ResizeObserver(() => chart.setSize({ width: element.clientWidth, height }))
    watcher.observe(element)
    return () => {
      watcher.disconnect()
      chart.destroy()
    }
  }, [trades])
  return (
    <div ref={place} className="relative" style={{ height }} role="img" aria-label="价格波动">
      {touched && (
        <p
          className="pointer-events-none absolute z-1 -translate-x-1/2 -translate-y-full whitespace-nowrap rounded-6 bg-ink px-12 py-6 text-center text-12 text-white leading-17"
          style={{ left: touched.left, top: touched.top - 10 }}
        >
          {dayjs(touched.day * 1000).format('YYYY-MM-DD')}
          <br />
          {yenText(touched.price)}
        </p>
      )}
    </div>
  )
}

function dataOf(trades: GoodsTradeRecord[]): UPlot.AlignedData {
  const { days, prices } = priceCurve(trades)
  return [days, prices]
}

function optionsFor(trades: GoodsTradeRecord[], width: number, onTouch: (touched?: Touched) => void): UPlot.Options {
  const { days, prices } = priceCurve(trades)
  const named = namedDays(days)
  const [low, high] = priceRange(Math.min(...prices), Math.max(...prices))
  const colours = (alpha: string) => (chart: UPlot) => {
    const { left, width: length } = chart.bbox
    const gradient = chart.ctx.createLinearGradient(left, 0, left + length, 0)
    gradient.addColorStop(0, `#25b8f3${alpha}`)
    gradient.addColorStop(1, `#7700d9${alpha}`)
    return gradient
  }
  return {
    width,
    height,
    padding: [12, 18, 0, 0],
    legend: { show: false },
    cursor: { y: false, drag: { x: false, y: false }, points: { size: 8 } },
    scales: {
      x: { range: [named[0] ?? 0, Math.max(named.at(-1) ?? 0, days.at(-1) ?? 0)] },
      y: { range: [low, high] },
    },
    axes: [
      {
        ...labels,
        grid: { show: false },
        splits: named,
        values: (_, splits) => splits.map((start) => dayjs(start * 1000).format('MM/DD')),
      },
      {
        ...labels,
        size: 52,
        grid: { stroke: '#e6e6e6', width: 1 },
        splits: [0, 1, 2, 3, 4].map((part) => low + ((high - low) * part) / 4),
        values: (_, splits) => splits.map((price) => Math.trunc(price).toLocaleString('en')),
      },
    ],
    series: [{}, { stroke: colours(''), fill: colours('33'), width: 2, points: { show: days.length === 1 } }],
    hooks: {
      setCursor: [
        (chart) => {
          const { idx, left = -1 } = chart.cursor
          const [day, price] = [days[idx ?? -1], prices[idx ?? -1]]
          if (left < 0 || day === undefined || price === undefined) return onTouch(undefined)
          const { offsetLeft, offsetTop } = chart.over
          onTouch({ day, price, left: offsetLeft + chart.valToPos(day, 'x'), top: offsetTop + chart.valToPos(price, 'y') })
        },
      ],
    },
  }
}
