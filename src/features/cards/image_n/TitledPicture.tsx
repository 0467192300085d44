import type { CSSProperties } from 'react'
import { RetryNetworkImage } from '~/ui/picture/RetryNetworkImage'
import { pictureLabel } from '~/ui/text/pictureLabel'
import type { ImageNConf, ImageNItem } from './record'

interface TitledPictureProps {
  conf: ImageNConf
  item: ImageNItem
  box: CSSProperties
  gap: number
  onClick: () => void
}

export const TitledPicture = ({ conf, item, box, gap, onClick }: TitledPictureProps) => {
  const hasTitle = conf.need_title === 'v1'
  return (
    <button className="shrink-0 active:opacity-80" style={{ width: box.width }} onClick={onClick}>
      <span className="block overflow-hidden bg-white" style={box}>
        <RetryNetworkImage className="size-full" imageUrl={item.img} alt={hasTitle ? '' : pictureLabel(item)} />
      </span>
      {hasTitle && (
        <span
          className={`text-14 ${conf.name_mode === 'double' ? 'line-clamp-2' : 'block truncate'}`}
          style={{ marginTop: gap, color: item.color }}
        >
          {item.name}
        </span>
      )}
    </button>
  )
}
