import { ChevronRight, PackageSearch } from 'lucide-react'
import { observer } from 'mobx-react-lite'
import type { ReactNode } from 'react'
import { openActionLink } from '~/navigation/links'
import { Button } from '~/ui/input/Button'
import type { SectionProps } from '../SectionProps'
import { findSimilar } from './findSimilar'

export const SideButton = observer(function SideButton({ goods, page }: SectionProps) {
  const { to_another } = goods.async_fetch ?? {}
  const bundle = goods.others?.suit_rel?.suit_action
  const open = (link: string) => openActionLink(link, { scene: page.scene })
  if (to_another?.action) return <SmallButton onClick={() => open(to_another.action)}>{to_another.text}</SmallButton>
  if (bundle) return <SmallButton onClick={() => open(bundle)}>查看套装</SmallButton>
  if (!page.pictures.cover) return null
  return (
    <Button variant="outline" size="small" className="px-12!" ariaLabel="查看相似商品" onClick={() => findSimilar(page)}>
      <PackageSearch size={15} />
      <span className="max-[374px]:hidden">查看相似商品</span>
    </Button>
  )
})

const SmallButton = ({ onClick, children }: { onClick: () => unknown; children: ReactNode }) => (
  <Button variant="outline" size="small" className="px-12!" onClick={onClick}>
    {children}
    <ChevronRight size={14} className="-mr-4" />
  </Button>
)
