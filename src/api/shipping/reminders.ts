import { jsonToString, jsonToStringOrEmpty, listOrMembersOf, orEmpty, type RecordOf, record } from '../client/read'

const reminder = record({ title: jsonToString, content: jsonToStringOrEmpty, checkbox_text: jsonToStringOrEmpty })
export type ShippingReminder = RecordOf<typeof reminder>
export const reminders = orEmpty(listOrMembersOf(reminder))
