import useEmblaCarousel from 'embla-carousel-react'
import { observer } from 'mobx-react-lite'
import { useEffect, useState } from 'react'
import type { UserVipConfig } from '~/api/content/config'
import type { Membership } from '../Membership'
import { LevelCard } from './LevelCard'

export const LevelCarousel = observer(function LevelCarousel(props: { membership: Membership; config: UserVipConfig }) {
  const { levels, selected, select } = props.membership
  const index = selected ? levels.indexOf(selected) : 0
  const [startIndex] = useState(index)
  const [viewport, carousel] = useEmblaCarousel({ startIndex, containScroll: false })
  useEffect(() => {
    if (!carousel) return
    const follow = () => {
      const level = levels[carousel.selectedScrollSnap()]
      if (level) select(level.level)
    }
    carousel.on('select', follow)
    return () => void carousel.off('select', follow)
  }, [carousel, levels, select])
  useEffect(() => {
    // Scrolls to the card of the chosen level after a tap on the ladder, or when the page shows again.
    if (carousel && carousel.selectedScrollSnap() !== index) carousel.scrollTo(index)
  }, [carousel, index])
  return (
    <div ref={viewport} className="overflow-hidden pt-4 pb-15">
      <div className="flex touch-pan-y">
        {levels.map((record) => (
          <div key={record.level} className="w-[calc(100%-24px)] shrink-0 px-3">
            <LevelCard {...props} record={record} />
          </div>
        ))}
      </div>
    </div>
  )
})
