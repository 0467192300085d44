import { ChevronDown, ChevronUp } from 'lucide-react'
import { observer } from 'mobx-react-lite'
import { useState } from 'react'
import { type SiteCategory, siteCategory } from '~/api/sellers/sites'
import { useScrollToChosen } from '~/ui/input/strips/useScrollToChosen'
import { DropDown } from '~/ui/layout/DropDown'
import { RetryNetworkImage } from '~/ui/picture/RetryNetworkImage'
import { blankPicture } from '~/ui/state/samples'
import { Skeleton } from '~/ui/state/skeletons'
import type { SiteGoods } from './SiteGoods'

export const Categories = observer(function Categories({ site }: { site: SiteGoods }) {
  const [isOpen, setIsOpen] = useState(false)
  const categories = site.categories.value ?? []
  const chosen = site.category?.cat_id
  const strip = useScrollToChosen<HTMLDivElement>(chosen, categories.length)
  const close = () => setIsOpen(false)
  const choose = (category: SiteCategory) => {
    close()
    site.chooseCategory(category)
  }
  const tiles = categories.map((category) => (
    <CategoryTile key={category.cat_id} category={category} isChosen={category.cat_id === chosen} onClick={choose} />
  ))
  if (!site.categories.value) return <TilesSkeleton isFailure={Boolean(site.categories.failure)} />
  return (
    <div className="relative flex h-68 items-center">
      {isOpen && <b className="absolute left-15 font-semibold text-16">全部分类</b>}
      {/* While all categories show below, this line is invisible but keeps its height, so that no category shows twice. */}
      <div
        ref={strip}
        className={`relative flex min-w-0 flex-1 gap-8 sideways fades-at-start px-15 py-12 mask-r-from-[calc(100%-24px)] ${isOpen ? 'invisible' : ''}`}
      >
        {tiles}
      </div>
      {categories.length > 2 && (
        <button
          className="flex h-44 shrink-0 items-center gap-2 pr-15 pl-6 text-13 text-slate active:opacity-60"
          aria-expanded={isOpen}
          onClick={() => setIsOpen(!isOpen)}
        >
          {isOpen ? '收起' : '展开'}
          {isOpen ? <ChevronUp size={14} aria-hidden /> : <ChevronDown size={14} aria-hidden />}
        </button>
      )}
      <DropDown isOpen={isOpen} onClose={close} ariaLabel="分类">
        <div className="flex flex-wrap gap-8 px-15 py-12">{tiles}</div>
      </DropDown>
    </div>
  )
})

const sample = siteCategory({ cat_name: '一个分类', icon: blankPicture })

const TilesSkeleton = ({ isFailure }: { isFailure: boolean }) => (
  <div className="h-68 overflow-clip">
    {!isFailure && (
      <Skeleton count={4} className="flex gap-8 px-15 py-12">
        <CategoryTile category={sample} isChosen={false} onClick={() => {}} />
      </Skeleton>
    )}
  </div>
)

interface CategoryTileProps {
  category: SiteCategory
  isChosen: boolean
  onClick: (category: SiteCategory) => void
}

const CategoryTile = ({ category, isChosen, onClick }: CategoryTileProps) => (
  <button
    aria-pressed={isChosen}
    className="flex h-44 shrink-0 items-center gap-8 rounded-12 pr-12 pl-4 text-13 ring-1 ring-line active:opacity-60 aria-pressed:font-medium aria-pressed:ring-2 aria-pressed:ring-ink"
    onClick={() => onClick(category)}
  >
    <RetryNetworkImage imageUrl={category.icon} className="size-36 rounded-9" />
    {category.cat_name}
  </button>
)
