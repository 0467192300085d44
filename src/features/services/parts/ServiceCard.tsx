import { IconPicture } from '~/ui/art/IconPicture'
import { Choice } from '~/ui/input/choices/Choice'
import { FormerPrice } from '~/ui/text/FormerPrice'
import { HtmlContentView } from '~/ui/text/html/HtmlContentView'
import { yenText } from '~/ui/text/price/amounts'
import { Tag } from '~/ui/text/tags/Tag'

interface ServiceCardProps {
  title: string
  icon: string
  /** In yen, as is `priceBefore`. */
  price?: number
  priceBefore?: number
  note?: string
  /** The number of photos that the warehouse takes. */
  count?: number
  isGift?: boolean
  isMuted?: boolean
  isChosen: boolean
  onClick: () => unknown
}

/** Lets a title break beside Latin letters, too. Otherwise, large text would break within them: 稳途护PLU, S升级服务. */
const withBreaks = (title: string) => title.replace(/(?<=\p{Script=Han})(?=[A-Z])|(?<=[A-Z])(?=\p{Script=Han})/gu, '<wbr>')

export const ServiceCard = ({
  title,
  icon,
  price,
  priceBefore,
  note,
  count,
  isGift,
  isMuted,
  isChosen,
  onClick,
}: ServiceCardProps) => (
  <Choice
    chosen={isChosen}
    unavailable={isMuted && '暂不可选'}
    className="flex items-center gap-8 p-12 text-left"
    onClick={onClick}
  >
    <span className="min-w-0 flex-1">
      <HtmlContentView html={withBreaks(title)} className="whole-words" />
      {price !== undefined && (
        <span className="mt-2 flex flex-wrap items-center gap-x-6 whitespace-nowrap text-13 tabular-nums">
          {yenText(price)}
          {priceBefore ? <FormerPrice className="font-normal text-12">{yenText(priceBefore)}</FormerPrice> : null}
        </span>
      )}
      {note && <small className="mt-2 block font-normal text-12 text-slate">{note}</small>}
    </span>
    <span className="shrink-0 text-center">
      {icon && <IconPicture icon={icon} className="mx-auto size-32" />}
      {Boolean(count) && <small className="font-normal text-12 text-slate">{count}张</small>}
    </span>
    {isGift && (
      <Tag tone="good" className="-top-8 absolute right-8">
        赠
      </Tag>
    )}
  </Choice>
)
