import lantern from '@lobehub/fluent-emoji-3d/assets/1f3ee.webp'
import camera from '@lobehub/fluent-emoji-3d/assets/1f4f7.webp'
import toy from '@lobehub/fluent-emoji-3d/assets/1f9f8.webp'
import gift from '@lobehub/fluent-emoji-3d/assets/1f381.webp'
import pot from '@lobehub/fluent-emoji-3d/assets/1fad6.webp'
import type { CSSProperties } from 'react'
import { Coin } from './coins/Coin'
import './marketHeader.css'

export const marketBackground = 'bg-[#fff6d6] bg-[linear-gradient(#ffd94a,#fff6d6_420px)] [--end-gap:15px]'

export const MarketHeader = () => (
  <header className="relative pt-[calc(44px+env(safe-area-inset-top))]">
    <div className="stall-awning relative" />
    {['left-20', 'right-20'].map((side) => (
      <img
        key={side}
        src={lantern}
        alt=""
        className={`stall-lantern absolute top-[calc(80px+env(safe-area-inset-top))] size-48 ${side}`}
      />
    ))}
    <h2 className="mt-12 flex items-center justify-center gap-6 font-bold text-[30px] leading-[40px] tracking-wider">
      <Coin className="size-34" />
      柚子市场
    </h2>
    <div className="stall-counter flex items-end justify-center gap-6">
      {[toy, camera, gift, pot].map((picture, index) => (
        <i key={picture} style={{ '--place': index } as CSSProperties}>
          <img src={picture} alt="" className="size-56" />
        </i>
      ))}
    </div>
    <i className="mx-15 block h-12 rounded-t-6 bg-[#c9803a] shadow-[inset_0_4px_0_#e09a52]" />
  </header>
)
