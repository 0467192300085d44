import { Heart } from 'lucide-react'
import { observer } from 'mobx-react-lite'
import { useEffect, useRef, useState } from 'react'
import { siteIds } from '~/api/sellers/siteIds'
import { remoteConfig } from '~/stores/config/remoteConfig'
import { TipBubble } from '~/ui/art/TipBubble'
import { TagChip } from '~/ui/text/tags/TagChip'
import { goodsServiceTagItems } from '../../rules/tags'
import type { SectionProps } from '../SectionProps'

export default function Tags({ goods }: SectionProps) {
  const tags = goodsServiceTagItems(goods)
  if (!tags.length) return null
  return (
    <div className="mt-9 flex items-start gap-6">
      <div className="flex min-h-22 min-w-0 flex-1 flex-wrap items-center gap-6">
        {tags.map((tag) => (
          <TagChip key={tag.text} tag={tag} />
        ))}
      </div>
      {(goods.others?.num_likes ?? 0) > 0 && <Likes siteId={goods.site_id} count={goods.others?.num_likes} />}
    </div>
  )
}

const Likes = observer(function Likes({ siteId, count }: { siteId: string; count?: number }) {
  const button = useRef<HTMLButtonElement>(null)
  const [isOpen, setIsOpen] = useState(false)
  useEffect(() => {
    if (!isOpen) return
    // Taps on the button itself are handled by its `onClick`.
    const close = ({ target }: Event) => button.current?.contains(target as Node) || setIsOpen(false)
    addEventListener('click', close)
    return () => removeEventListener('click', close)
  }, [isOpen])
  return (
    <div className="relative">
      <button
        ref={button}
        className="tap-margin-10 flex h-22 items-center gap-4 text-13 text-slate tabular-nums"
        aria-expanded={isOpen}
        onClick={() => setIsOpen(!isOpen)}
      >
        <Heart size={16} strokeWidth={1.75} aria-label="喜欢" />
        {count}
      </button>
      {isOpen && (
        <p className="fade-in absolute top-full right-0 z-1 mt-8 w-max max-w-280" role="status">
          <TipBubble tail="top" at="calc(100% - 20px)">
            {siteId === siteIds.magi ? (
              '该商品在magi原站被收藏次数'
            ) : (
              <>
                {remoteConfig.siteDetail(siteId)?.cnName}买家点击
                <b className="mx-3 rounded-full bg-red px-6 font-normal">いいね!</b>的人气值
              </>
            )}
          </TipBubble>
        </p>
      )}
    </div>
  )
})
