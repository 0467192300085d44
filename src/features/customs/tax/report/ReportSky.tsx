import plane from '@lobehub/fluent-emoji-3d/assets/2708-fe0f.webp'
import type { ReactNode } from 'react'

export const ReportSky = ({ children }: { children: ReactNode }) => (
  <div className="relative overflow-clip rounded-b-16 bg-linear-to-b from-[#0a4f36] to-[#17895a]">
    <svg viewBox="0 0 390 460" className="absolute top-0 w-full fill-none stroke-white" role="presentation">
      <g opacity=".1">
        {[90, 140, 190, 240, 290, 340].map((radius) => (
          <circle key={radius} cx="195" cy="290" r={radius} />
        ))}
      </g>
      <path d="M96 44C170 16 270 14 402 70" strokeWidth="1.5" strokeDasharray="2 7" strokeLinecap="round" opacity=".7" />
    </svg>
    <img src={plane} alt="" className="absolute top-21 right-[10%] size-48" />
    <div className="relative">{children}</div>
  </div>
)
