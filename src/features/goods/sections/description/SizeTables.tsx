import { Fragment } from 'react'
import type { GoodsSizeInfo } from '~/api/goods/description'
import { Art } from '~/ui/art/Art'
import { Button } from '~/ui/input/Button'
import { GridTable } from '~/ui/text/GridTable'
import { openSizeDescriptionPage } from '../../openers'
import { type SizeChart, sizeSystems, sizeTables } from './sizeTables'

interface SizeTablesProps {
  info: GoodsSizeInfo | undefined
  siteId: string
}

export const SizeTables = ({ info, siteId }: SizeTablesProps) => (
  <div className="mt-15 flex flex-col gap-12">
    {info?.sizes &&
      sizeTables(info.sizes).map(({ head, rows }) => (
        <GridTable
          key={head.join()}
          rows={[head, ...rows.map(({ row, values }) => [<SizeName key="name" row={row} />, ...values])]}
        />
      ))}
    {info?.size_desc?.name && (
      <Button variant="secondary" onClick={() => openSizeDescriptionPage({ description: info.size_desc, siteId })}>
        查看尺寸说明
      </Button>
    )}
  </div>
)

const icons: Partial<Record<string, 'male' | 'female' | 'child'>> = { 1: 'male', 2: 'female', 3: 'child' }

function SizeName({ row }: { row: SizeChart['list'][number] }) {
  const systems = sizeSystems(row)
  return (
    <>
      {row.name}
      {systems.length > 0 && (
        <small className="block whitespace-pre-line text-12">
          (
          {systems.map(({ type, names }, index) => (
            <Fragment key={type}>
              {index > 0 && '\n'}
              {icons[type] && <Art name={`goods_detail_size_${icons[type]}_icon`} className="inline align-[-2px]" />}
              {names}
            </Fragment>
          ))}
          )
        </small>
      )}
    </>
  )
}
