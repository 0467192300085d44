import { dialog, page, sheet } from '~/navigation/opener'

export interface TextQuestion {
  title: string
  value?: string
  /** The toast for an empty field. Leave it out if the text may be empty. */
  missing?: string
  multiline?: boolean
  /** Tries out the typed text. The dialog then stays open, so that the developer can try another one. */
  attempt?: (text: string) => unknown
}

export const askText = dialog<TextQuestion, string>(() => import('../TextDialog'))

/** A result without `time` means the real time. */
export const askTime = sheet<{ time?: Date }, { time?: Date }>(() => import('../TimeSheet'))

export const openFontPreviewPage = page(() => import('../samples/FontPreviewPage'))
export const openEmptyStylePreviewPage = page(() => import('../samples/EmptyStylePreviewPage'))
export const openAllPagesPage = page(() => import('../allPages/AllPagesPage'))
