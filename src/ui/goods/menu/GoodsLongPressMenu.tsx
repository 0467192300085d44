import { type LucideIcon, ScanSearch, ThumbsDown, UserX, X } from 'lucide-react'
import { observer } from 'mobx-react-lite'
import { type ReactNode, useEffect, useRef } from 'react'
import { useMenu } from '~/navigation/useMenu'
import type { UserActionScene } from '~/stores/statistics'
import { useLongPress } from '~/ui/input/useLongPress'
import type { ShownGoods } from '../goodsMarks'
import {
  blockGoodsFromMenu,
  blockSellerFromMenu,
  canBlockSeller,
  findSimilarFromMenu,
  longPressedGoods,
} from './GoodsLongPressMenuActions'

interface GoodsLongPressMenuProps {
  goods: ShownGoods
  scene?: UserActionScene
  /** The site whose search results contain the item, or `all`. Similar items are searched there, too. */
  searchedSite?: string
  children: ReactNode
}

/** `watchBlocks` lets a list remove what the user hides here. */
export const GoodsLongPressMenu = observer(function GoodsLongPressMenu(props: GoodsLongPressMenuProps) {
  const { goods, scene, searchedSite, children } = props
  const { pid = '', site_id } = goods
  const hasMenu = pid !== '' && Boolean(site_id)
  const isShown = useRef(false)
  const longPress = useLongPress(() => longPressedGoods.press(pid), hasMenu)
  const close = () => longPressedGoods.release(pid)
  useEffect(() => {
    isShown.current = true
    return () => {
      isShown.current = false
      longPressedGoods.release(pid)
    }
  }, [pid])

  const closeAfter = async (work: Promise<boolean | undefined>) => {
    if (await work) close()
  }
  const findSimilar = () => {
    close()
    findSimilarFromMenu(goods, () => isShown.current, { scene, searchedSite })
  }
  return (
    <div className="relative grid select-none [-webkit-touch-callout:none]" {...longPress}>
      {children}
      {hasMenu && longPressedGoods.id === pid && (
        <SearchResultCardMenu
          onNotInterested={() => closeAfter(blockGoodsFromMenu(goods))}
          onFindSimilar={findSimilar}
          onBlockSeller={canBlockSeller(goods) ? () => closeAfter(blockSellerFromMenu(goods)) : undefined}
          onClose={close}
        />
      )}
    </div>
  )
})

interface SearchResultCardMenuProps {
  onNotInterested: () => void
  onFindSimilar: () => void
  /** Leave it out if the seller is unknown. */
  onBlockSeller?: () => void
  onClose: () => void
}

function SearchResultCardMenu({ onNotInterested, onFindSimilar, onBlockSeller, onClose }: SearchResultCardMenuProps) {
  const menu = useMenu(onClose)
  return (
    <div
      ref={menu}
      className="fade-in absolute inset-0 grid place-content-center rounded-9 bg-black/80 text-white outline-none"
      role="dialog"
      aria-label="商品操作"
    >
      <button className="absolute inset-0 cursor-default" aria-hidden tabIndex={-1} onClick={onClose} />
      <button
        className="absolute top-0 right-0 grid size-40 place-items-center active:opacity-60"
        aria-label="关闭"
        onClick={onClose}
      >
        <X size={16} />
      </button>
      <CardMenuEntry Icon={ThumbsDown} label="不感兴趣" onClick={onNotInterested} />
      <CardMenuEntry Icon={ScanSearch} label="找相似" onClick={onFindSimilar} />
      {onBlockSeller && <CardMenuEntry Icon={UserX} label="拉黑卖家" onClick={onBlockSeller} />}
    </div>
  )
}

const CardMenuEntry = ({ Icon, label, onClick }: { Icon: LucideIcon; label: string; onClick: () => void }) => (
  <button className="relative flex h-40 items-center gap-8 px-9 font-medium text-14 active:opacity-60" onClick={onClick}>
    <Icon size={19} strokeWidth={1.75} aria-hidden />
    {label}
  </button>
)
