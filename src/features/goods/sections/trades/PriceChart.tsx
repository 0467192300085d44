import { type PointerEvent, useEffect, useRef, useState } from 'react'
import UPlot from 'uplot'
import 'uplot/dist/uPlot.min.css'
import { dateText } from '~/api/client/chinaTime'
import type { GoodsTradeRecord } from '~/api/goods/description'
import { groupDigits, yenText } from '~/ui/text/price/amounts'
import { namedDays, priceCurve, priceRange } from './priceCurve'

interface TouchedPoint {
  left: number
  /** The distance by which the label moves to the left, so that it stays within the chart. */
  shift: number
  top: number
  day: number
  price: number
}

const height = 200
const halfLabelWidth = 52
const labels = { stroke: '#6e6e6e', font: '11px sans-serif', ticks: { show: false } }

export default function PriceChart({ trades }: { trades: GoodsTradeRecord[] }) {
  const box = useRef<HTMLDivElement>(null)
  const chart = useRef<UPlot>(null)
  const [touchedPoint, setTouchedPoint] = useState<TouchedPoint>()
  useEffect(() => {
    if (!box.current) return
    const element = box.current
    const newChart = new UPlot(optionsFor(trades, element.clientWidth), dataOf(trades), element)
    chart.current = newChart
    const watcher = new ResizeObserver(() => {
      newChart.setSize({ width: element.clientWidth, height })
      setTouchedPoint(undefined)
    })
    watcher.observe(element)
    return () => {
      watcher.disconnect()
      newChart.destroy()
    }
  }, [trades])
  const touch = ({ clientX }: PointerEvent) => chart.current && setTouchedPoint(pointAt(chart.current, clientX))
  return (
    <div
      ref={box}
      className="relative touch-pan-y"
      style={{ height }}
      role="img"
      aria-label="价格波动"
      onPointerDown={touch}
      onPointerMove={touch}
      onPointerLeave={({ pointerType }) => pointerType === 'mouse' && setTouchedPoint(undefined)}
    >
      {touchedPoint && <ReadOut {...touchedPoint} />}
    </div>
  )
}

const ReadOut = ({ left, top, shift, day, price }: TouchedPoint) => (
  <div className="pointer-events-none absolute z-1" style={{ left, top }}>
    <i className="absolute -top-4 -left-4 size-8 rounded-full bg-ink ring-2 ring-white" />
    <p
      className="absolute bottom-12 -translate-x-1/2 whitespace-nowrap rounded-6 bg-ink px-12 py-6 text-center text-12 text-white leading-17"
      style={{ left: -shift }}
    >
      {dateText(day * 1000)}
      <br />
      {yenText(price)}
    </p>
  </div>
)

function pointAt(chart: UPlot, clientX: number): TouchedPoint | undefined {
  const { over, data } = chart
  const index = chart.posToIdx(clientX - over.getBoundingClientRect().left)
  const [day, price] = [data[0][index], data[1]?.[index]]
  if (day === undefined || typeof price !== 'number') return undefined
  const left = over.offsetLeft + chart.valToPos(day, 'x')
  const shift = Math.max(0, left + halfLabelWidth - chart.width)
  return { day, price, left, shift, top: over.offsetTop + chart.valToPos(price, 'y') }
}

function dataOf(trades: GoodsTradeRecord[]): UPlot.AlignedData {
  const { days, prices } = priceCurve(trades)
  return [days, prices]
}

function optionsFor(trades: GoodsTradeRecord[], width: number): UPlot.Options {
  const { days, prices } = priceCurve(trades)
  const named = namedDays(days)
  const [low, high] = priceRange(Math.min(...prices), Math.max(...prices))
  console.debug(`[Data] dates: ${days}`)
  console.debug(`[Left] ${prices}, range = ${low} ~ ${high}`)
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
    cursor: { show: false },
    scales: {
      x: { range: [named[0] ?? 0, Math.max(named.at(-1) ?? 0, days.at(-1) ?? 0)] },
      y: { range: [low, high] },
    },
    axes: [
      {
        ...labels,
        size: 28,
        grid: { show: false },
        splits: named,
        values: (_, splits) => splits.map((start) => dateText(start * 1000).replace(/.*-(.*)-/, '$1/')),
      },
      {
        ...labels,
        size: 52,
        grid: { stroke: '#e6e6e6', width: 1 },
        splits: [0, 1, 2, 3, 4].map((part) => low + ((high - low) * part) / 4),
        values: (_, splits) => splits.map((price) => groupDigits(Math.trunc(price))),
      },
    ],
    series: [{}, { stroke: colours(''), fill: colours('33'), width: 2, points: { show: days.length === 1 } }],
  }
}
