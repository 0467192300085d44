import { observer } from 'mobx-react-lite'
import { useRef } from 'react'
import type { BufferMaterial } from '~/api/orders/parcel'
import { useGuides } from '~/ui/guide/useGuides'
import { Button } from '~/ui/input/Button'
import { RetryNetworkImage } from '~/ui/picture/RetryNetworkImage'
import type { Filling } from './Filling'

interface MaterialsRowProps {
  filling: Filling
  onChoose: () => unknown
  /** A guide explains the materials to new users. */
  isExplained?: boolean
  className: string
}

export const MaterialsRow = observer(function MaterialsRow({ filling, onChoose, isExplained, className }: MaterialsRowProps) {
  const { canChoose, chosen } = filling
  const row = useRef<HTMLElement>(null)
  useGuides(canChoose && Boolean(isExplained), [['bufferMaterialTip', row]])
  if (!canChoose) return null
  return (
    <section ref={row} className={className}>
      <header className="flex items-center justify-between gap-12 text-14">
        <h4 className="font-medium">填充物材料</h4>
        <Button variant="outline" size="small" className="bg-white" onClick={onChoose}>
          选择额外材料
        </Button>
      </header>
      {chosen.length > 0 && (
        <ul className="-mr-12 sideways mt-10 flex gap-9 pr-12">
          {chosen.map((material) => (
            <MaterialTile key={material.code} material={material} />
          ))}
        </ul>
      )}
    </section>
  )
})

const MaterialTile = ({ material: { icon, name, price_text, qty } }: { material: BufferMaterial }) => (
  <li className="relative w-60 shrink-0 text-center text-12 leading-16">
    <RetryNetworkImage imageUrl={icon} className="size-60 rounded-9 bg-white object-contain p-9 ring-1 ring-line ring-inset" />
    {qty > 1 && (
      <small className="absolute top-4 left-4 rounded-6 bg-ink/80 px-5 font-digit font-medium text-12 text-white leading-16">
        x{qty}
      </small>
    )}
    <span className="mt-4 block truncate">{name}</span>
    <span className="text-slate tabular-nums">{price_text}</span>
  </li>
)
