import { ChevronRight, PackageSearch } from 'lucide-react'
import type { ReactNode } from 'react'
import { openSearchInputPage } from '~/features/search/openers'
import { openActionLink } from '~/navigation/links'
import { Button } from '~/ui/input/Button'
import type { SectionProps } from '../sections'

/** Stands beside the price, and leads to what may suit better: another listing, the bundle that the goods is part of, or similar goods. */
export function SideButton({ goods, page }: SectionProps) {
  const { to_another } = goods.async_fetch ?? {}
  const bundle = goods.others?.suit_rel?.suit_action
  const open = (link: string) => openActionLink(link, { scene: page.scene })
  if (to_another?.action) return <Way onClick={() => open(to_another.action)}>{to_another.text}</Way>
  if (bundle) return <Way onClick={() => open(bundle)}>查看套装</Way>
  const [picture] = page.pictures.shown
  if (!page.pictures.isChecked || !picture) return null
  return (
    <Button look="outline" size="small" className="px-12!" name="查看相似商品" onClick={() => findSimilar(goods, picture)}>
      <PackageSearch size={15} />
      <span className="max-[374px]:hidden">查看相似商品</span>
    </Button>
  )
}

const Way = ({ onClick, children }: { onClick: () => unknown; children: ReactNode }) => (
  <Button look="outline" size="small" className="px-12!" onClick={onClick}>
    {children}
    <ChevronRight size={14} className="-mr-4" />
  </Button>
)

/** Searches by a picture that may be shown. */
const findSimilar = ({ pid, site_id, pname }: SectionProps['goods'], pictureUrl: string) =>
  openSearchInputPage({
    site_id,
    pictureUrl,
    title: `已为您查找相似商品\n原商品：${pname}`,
    waitingText: '相似商品分析中...',
    scene: { kind: 'searchPhotoSim', value: pid },
  })
