import { Ban } from 'lucide-react'
import { parseHexColor } from '~/api/client/color'
import type { GoodsTag, NoticeTagButton } from '~/api/lists/goodsListItem'
import { IconPicture } from '~/ui/art/IconPicture'
import { showConfirmDialog } from '~/ui/feedback/confirm'

interface TagChipProps {
  tag: Partial<GoodsTag> | string
  onButton?: (button: NoticeTagButton) => void
}

const unavailable = '0|'

const good = { background: 'var(--color-mint)', ink: 'var(--color-green)' }
const rare = { background: 'var(--color-cream)', ink: 'var(--color-amber)' }
/** Colours for tags that some lists send as mere texts: the same as in other lists. */
const looksByText = new Map([
  ['全新', good],
  ['免日本运费', good],
  ['预售', rare],
  ['仅此一件', rare],
])

export function TagChip({ tag, onButton }: TagChipProps) {
  const { text = '', icon, err_msg, ...colors } = typeof tag === 'string' ? { text: tag } : tag
  if (!text && !icon) return null
  const isUnavailable = text.startsWith(unavailable)
  const chipProps = {
    className: 'inline-flex min-h-22 max-w-full items-center gap-3 rounded-6 px-7 py-2 text-12 leading-none',
    style: tagStyle(colors, isUnavailable, looksByText.get(text)),
  }
  const content = (
    <>
      {isUnavailable ? (
        <Ban size={11} strokeWidth={2.5} className="shrink-0" aria-label="不可用" />
      ) : (
        icon && <IconPicture icon={icon} className="size-12 shrink-0" />
      )}
      <span className="truncate leading-16">{isUnavailable ? text.slice(unavailable.length) : text}</span>
    </>
  )
  if (!err_msg) return <span {...chipProps}>{content}</span>
  return (
    <button
      {...chipProps}
      className={`${chipProps.className} tap-margin-3/11`}
      onClick={(event) => {
        event.stopPropagation()
        showNotice(err_msg, colors.button, onButton)
      }}
    >
      {content}
      <i className="grid size-11 shrink-0 place-items-center rounded-full border border-current text-[8px] not-italic leading-none">
        ?
      </i>
    </button>
  )
}

const ink = '#191919'
const [plainBackground, quietInk] = ['var(--color-mist)', 'var(--color-slate)']

/**
 * The colours of a tag. If the back end sends no background, the app chooses both colours by the tag's text, since the sent text
 * colour might not be legible on the app's background.
 */
function tagStyle(
  { bg_color, fg_color, border_color, colors = [] }: Partial<GoodsTag>,
  isUnavailable: boolean,
  usualColors = { background: plainBackground, ink },
) {
  const stops = colors.map((color) => parseHexColor(color) ?? ink)
  const border = parseHexColor(border_color)
  const background = stops.length ? `linear-gradient(to right, ${[...stops, stops.at(-1)].join()})` : parseHexColor(bg_color)
  const chosenColors = background ? { background, ink: parseHexColor(fg_color) ?? 'white' } : usualColors
  return {
    color: isUnavailable ? quietInk : chosenColors.ink,
    background: isUnavailable ? plainBackground : chosenColors.background,
    boxShadow: border && `inset 0 0 0 0.5px ${border}`,
  }
}

/** The "confirm" button only closes the notice. Any other button, such as "edit", is the main one. */
async function showNotice(html: string, buttons: NoticeTagButton[] = [], onButton?: TagChipProps['onButton']) {
  const { HtmlContentView } = await import('../html/HtmlContentView')
  const confirm = buttons.findLast(({ type }) => type === 'confirm')
  const other = buttons.findLast(({ type }) => type !== 'confirm')
  const isConfirmed = await showConfirmDialog({
    title: '提示',
    content: <HtmlContentView html={html} className="whitespace-normal" />,
    cancelText: other ? confirm?.text || '确定' : null,
    confirmText: (other ?? confirm)?.text || undefined,
  })
  const pressed = isConfirmed && other ? other : confirm
  if (pressed) onButton?.(pressed)
}
