import type { ReactNode } from 'react'
import { RetryNetworkImage } from '~/ui/picture/RetryNetworkImage'

interface CoverProps {
  images: string[]
  title: string
  isHot?: boolean
  corner?: ReactNode
}

export const Cover = ({ images, title, isHot, corner }: CoverProps) => (
  <>
    <div className="relative">
      <RetryNetworkImage imageUrl={images[0]} className="aspect-5/4 min-h-310 w-full" />
      {isHot && (
        <b className="absolute bottom-28 left-0 flex h-28 items-center rounded-r-full bg-linear-to-r from-[#ff5a3c] to-[#ff9a2e] pr-12 pl-15 font-bold text-13 text-white">
          HOT
        </b>
      )}
      <span className="absolute right-15 bottom-28">{corner}</span>
    </div>
    <section className="relative -mt-16 rounded-16 bg-white px-15 py-15 shadow-soft">
      <h2 className="line-clamp-2 wrap-anywhere font-semibold text-18 leading-26">{title}</h2>
    </section>
  </>
)
