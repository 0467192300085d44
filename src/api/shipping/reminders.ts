import { jsonToString, jsonToStringOrEmpty, listOrMembersOf, orEmpty, type RecordOf, record } from '../client/read'

const reminder = record({ title: jsonToString, content: jsonToStringOrEmpty, checkbox_text: jsonToStringOrEmpty })
/** Something that the user must confirm before a parcel is shipped. */
export type ShippingReminder = RecordOf<typeof reminder>
export const reminders = orEmpty(listOrMembersOf(reminder))
