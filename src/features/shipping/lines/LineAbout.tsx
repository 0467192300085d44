import { Ban, ChevronRight, CircleAlert } from 'lucide-react'
import { openActionLink } from '~/navigation/links'
import { HtmlContentView } from '~/ui/text/html/HtmlContentView'
import { Tag } from '~/ui/text/tags/Tag'
import { TagChip } from '~/ui/text/tags/TagChip'
import { canTake, type ShippingWay } from './lines'

const days = /(\d+(?:\s*[-–~至]\s*\d+)?个?(?:工作)?[天日])/

/** How many days it takes is what one looks for. */
export const LineAbout = ({ line: { desc } }: { line: ShippingWay }) => (
  <p className="mt-2 text-12 text-slate leading-18">
    {desc.split(days).map((part, place) =>
      place % 2 ? (
        <b key={part} className="font-medium text-13 text-ink">
          {part}
        </b>
      ) : (
        part
      ),
    )}
  </p>
)

export const LineMarks = ({ line: { tags, tags_v2, detail_action } }: { line: ShippingWay }) => {
  if (!tags.length && !tags_v2.length && !detail_action) return null
  return (
    <div className="mt-6 *:mt-2 *:mr-6 *:align-middle">
      {tags_v2.length
        ? tags_v2.map((tag) => <TagChip key={tag.text} tag={tag} />)
        : tags.map((tag) => (
            <Tag key={tag} className="bg-black/5!">
              {tag}
            </Tag>
          ))}
      {detail_action && (
        <button
          className="relative inline-flex min-h-22 items-center text-12 text-slate before:absolute before:-inset-x-6 before:-inset-y-10 active:opacity-50"
          onClick={() => openActionLink(detail_action)}
        >
          详细说明
          <ChevronRight size={14} strokeWidth={1.5} aria-hidden />
        </button>
      )}
    </div>
  )
}

/** What the line doesn't carry, and why it can't take this parcel. */
export const LineWarnings = ({ line }: { line: ShippingWay }) => (
  <>
    {line.sub_title && (
      <div className="mt-6 text-12 text-amber leading-18">
        <CircleAlert size={14} className={sign} aria-hidden />
        <HtmlContentView html={line.sub_title} className="inline" />
      </div>
    )}
    {!canTake(line) && line.msg && (
      <p className="mt-6 text-12 leading-18">
        <Ban size={14} className={sign} aria-hidden />
        {line.msg}
      </p>
    )}
  </>
)
const sign = 'mr-5 inline align-[-2px]'
