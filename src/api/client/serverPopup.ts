import { jsonToObject, jsonToString, listOrMembersOf, orEmpty, type RecordOf, record } from './read'
import { ApiError, type Params } from './request'

const button = record({
  type: (json: unknown) => (json === 'confirm' ? 'confirm' : 'cancel'),
  text: jsonToString,
  /** Added to the request when it is sent again, after the user has agreed. */
  params: jsonToObject,
})

const popupDialog = record({ title: jsonToString, content: jsonToString, buttons: orEmpty(listOrMembersOf(button)) })
export type ServerPopupDialog = RecordOf<typeof popupDialog>

/** A question without text shows the refusal's message. */
export function readServerPopup(error: unknown): ServerPopupDialog | undefined {
  if (!(error instanceof ApiError)) return undefined
  const { type, body } = jsonToObject(error.data) ?? {}
  if (type !== 'pop' || !Object.keys(jsonToObject(body) ?? {}).length) return undefined
  const question = popupDialog(body)
  return question.title || question.content ? question : { ...question, content: error.message }
}

export const cancelButton = ({ buttons }: ServerPopupDialog) => buttons.find(({ type }) => type === 'cancel')

/**
 * The button by which the user agrees. One without parameters doesn't count, since the back end would ask the same question
 * again.
 */
export const confirmButton = ({ buttons }: ServerPopupDialog) =>
  buttons.find(
    (button): button is typeof button & { params: Params } =>
      button.type === 'confirm' && button.text !== '' && Object.keys(button.params ?? {}).length > 0,
  )
