import { ChevronRight, Copy } from 'lucide-react'
import type { ReactNode } from 'react'
import type { ChargeRow, ChargeText } from '~/api/orders/chargeRow'
import { openActionLink } from '~/navigation/links'
import type { UserActionScene } from '~/stores/statistics'
import { copyTextToClipboard } from '~/ui/feedback/clipboard/copyTextToClipboard'
import { showNotice } from '~/ui/feedback/notice'
import { CheckBox } from '~/ui/input/CheckBox'
import { openImageViewer } from '~/ui/photo/openers'
import { RetryNetworkImage } from '~/ui/picture/RetryNetworkImage'
import { parseFontWeight } from '~/ui/text/format'
import { HtmlContentView } from '~/ui/text/html/HtmlContentView'
import { Fact, HelpButton } from './Fact'

interface ChargeFactProps {
  row: ChargeRow
  scene?: UserActionScene
  /** The page's own actions, by the names that the back end gives them. */
  acts?: Record<string, (() => unknown) | undefined>
}

export function ChargeFact({ row, scene, acts = {} }: ChargeFactProps) {
  const act = actionOf(row, acts, scene) ?? explanationOf(row)
  const value = <Value row={row} />
  return (
    <Fact
      label={
        <>
          <Label row={row} scene={scene} />
          {act && leadsOn(row) && <ChevronRight size={14} className="ml-2 inline align-[-2px] text-ash" aria-hidden />}
        </>
      }
      value={
        <>
          {act ? (
            // The button takes taps on its whole line.
            <button className="static tap-margin-15/5" onClick={() => act()}>
              <span className="sr-only">{row.title}</span>
              {value}
              {copies(row) && <Copy size={13} className="-mt-2 ml-4 inline text-ash" aria-label="复制" />}
            </button>
          ) : (
            value
          )}
          <Photos row={row} />
        </>
      }
    />
  )
}

/** The field `action` is a link, except for this text, which names an action of the page. */
const ownAction = 'centPurchase'

function actionOf({ action, text, copy_value }: ChargeRow, acts: ChargeFactProps['acts'] = {}, scene?: UserActionScene) {
  if (action && action !== ownAction) return () => openActionLink(action, { scene })
  const link = text?.action ?? ''
  if (link.startsWith('vo://')) return () => openActionLink(link, { scene })
  return acts[link] ?? (copy_value ? () => copyTextToClipboard(copy_value) : undefined)
}

const explanationOf = ({ dialog_title: title, dialog_content, dialog_button: confirmText }: ChargeRow) =>
  title || dialog_content ? () => showNotice(<HtmlContentView html={dialog_content} />, { title, confirmText }) : undefined

const copies = ({ action, text, copy_value }: ChargeRow) => Boolean(copy_value) && !action && !text?.action

const leadsOn = ({ is_check_style, text }: ChargeRow) =>
  !is_check_style && Boolean(text?.action) && !text?.action.startsWith('vo://mall/copy')

function Label({ row, scene }: Pick<ChargeFactProps, 'row' | 'scene'>) {
  const explain = explanationOf(row)
  return (
    <>
      {row.title}
      {row.action && row.action !== ownAction && (
        <HelpButton label={row.title} help={() => openActionLink(row.action, { scene })} />
      )}
      {explain && <HelpButton label={row.title} help={explain} />}
    </>
  )
}

function Value({ row }: { row: ChargeRow }) {
  const { origin_text, text, tips, is_check_style, is_check } = row
  return (
    <span className="inline-flex items-center gap-6">
      <span>
        {origin_text?.value && <Words text={origin_text} className="text-slate" />}{' '}
        {text && (
          <IconBeside text={text}>
            <Words text={text} />
          </IconBeside>
        )}
        {tips && <small className="block text-12">{tips}</small>}
      </span>
      {is_check_style && (
        <span className="pointer-events-none">
          <CheckBox checked={is_check} ariaLabel={row.title} />
        </span>
      )}
    </span>
  )
}

const Words = ({ text: { value, style }, className = '' }: { text: ChargeText; className?: string }) => (
  <span
    className={`whole-words inline-grid ${style.is_del ? 'line-through' : ''} ${className}`}
    style={{ color: style.color, fontWeight: parseFontWeight(style.weight) }}
  >
    {style.is_del && <span className="sr-only">原价</span>}
    <HtmlContentView html={value} />
  </span>
)

function IconBeside({ text: { icon }, children }: { text: ChargeText; children: ReactNode }) {
  const side = (icon?.size || 24) / 2
  const picture = icon?.url && (
    <span className="mx-2 inline-block align-[-2px]" style={{ width: side, height: side }}>
      <RetryNetworkImage imageUrl={icon.url} className="size-full object-contain" />
    </span>
  )
  return (
    <>
      {icon?.position === 'left' && picture}
      {children}
      {icon?.position === 'right' && picture}
    </>
  )
}

/** Outside the line's button, since a tap on the photos opens only them. */
function Photos({ row: { attachment } }: { row: ChargeRow }) {
  const { images: several = [], url } = attachment ?? {}
  const images = several.length || !url ? several : [url]
  return images.length ? (
    <button className="relative z-1 ml-6 text-blue" onClick={() => openImageViewer({ images })}>
      {attachment?.label || '查看照片'}
    </button>
  ) : null
}
