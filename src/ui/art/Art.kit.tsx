import { useState } from 'react'
import { DrawingView } from './Art'
import { CurrencySwitch } from './CurrencySwitch'
import type { ArtTable } from './drawing'
import { firstScreen } from './firstScreen'
import { TipBubble } from './TipBubble'
import { tables } from './tables'

function Gallery({ table }: { table: ArtTable }) {
  const [dark, setDark] = useState(false)
  return (
    <button
      className={`flex flex-wrap items-end gap-12 p-6 text-left ${dark ? 'bg-slate text-white' : ''}`}
      onClick={() => setDark(!dark)}
    >
      {Object.entries(table).map(([name, drawing]) => (
        <span key={name} className="text-12">
          <DrawingView drawing={drawing} className="max-w-full" />
          {name}
        </span>
      ))}
    </button>
  )
}

export default {
  TipBubble: (
    <div className="flex flex-wrap items-center gap-15">
      <TipBubble tail="right">可以一起寄出</TipBubble>
      <TipBubble tail="top" at={33} className="rounded-6 bg-mist px-15 py-9 text-13">
        分享你的开箱体验
      </TipBubble>
      <TipBubble tail="bottom" className="rounded-full bg-red px-12 py-6 text-12 text-white">
        还差一件免运费
      </TipBubble>
    </div>
  ),
  CurrencySwitch: (
    <div className="flex gap-15">
      <CurrencySwitch />
      <CurrencySwitch siteId="4" />
      <CurrencySwitch isWhite className="bg-grape" />
    </div>
  ),
  firstScreen: <Gallery table={firstScreen} />,
  tables: <Gallery table={tables} />,
}
