import { jsonToString, listOrMembersOf, orEmpty, type RecordOf, record } from '../client/read'

const reminder = record({ title: jsonToString, content: jsonToString, checkbox_text: jsonToString })
export type ShippingReminder = RecordOf<typeof reminder>
export const reminders = orEmpty(listOrMembersOf(reminder))
