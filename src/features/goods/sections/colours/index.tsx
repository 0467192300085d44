import { Choice } from '~/ui/input/choices/Choice'
import { useScrollToChosen } from '~/ui/input/strips/useScrollToChosen'
import { RetryNetworkImage } from '~/ui/picture/RetryNetworkImage'
import type { SectionProps } from '../SectionProps'

/** A tap on a colour shows the picture with the same index. */
export default function Colours({ goods: { ext_info, site_id }, page: { pictures } }: SectionProps) {
  const colours = ext_info?.others?.goods_colors ?? []
  const strip = useScrollToChosen<HTMLDivElement>(pictures.index, colours.length)
  return (
    <div ref={strip} className="relative -mx-15 flex gap-8 sideways px-15 py-2">
      {colours.map(({ image, color_name }, index) => (
        <Choice
          key={index}
          chosen={index === pictures.index}
          className="flex h-44 items-center gap-8 pr-12 pl-4 text-13!"
          onClick={() => pictures.setIndex(index)}
        >
          <RetryNetworkImage imageUrl={image} siteKey={site_id} className="size-36 rounded-9" />
          {color_name}
        </Choice>
      ))}
    </div>
  )
}
