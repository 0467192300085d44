import { groupDigits } from '~/ui/text/price/amounts'
import type { SellerFigure } from './sellerFacts'

interface SellerFiguresProps {
  figures: SellerFigure[]
  onTap?: (reviews: SellerFigure['reviews']) => unknown
}

export const SellerFigures = ({ figures, onTap }: SellerFiguresProps) =>
  figures.length > 0 && (
    <div className="relative mt-15 flex gap-6 text-balance text-center *:flex-1">
      {figures.map(({ label, value, reviews }) => {
        const figure = (
          <>
            <b className="block min-h-[1lh] font-digit font-semibold text-18 tabular-nums leading-24">{groupDigits(value)}</b>
            <span className="text-12 text-slate">{label}</span>
          </>
        )
        return onTap && reviews ? (
          <button key={label} data-tappable-label className="active:opacity-60" onClick={() => onTap(reviews)}>
            {figure}
          </button>
        ) : (
          <p key={label}>{figure}</p>
        )
      })}
    </div>
  )
