import { jsonToString, jsonToStringOrEmpty, listOrMembersOf, orEmpty, type RecordOf, record } from '../client/read'

const reminder = record({ title: jsonToString, content: jsonToStringOrEmpty, checkbox_text: jsonToStringOrEmpty })
/** Something to be confirmed before a parcel leaves. */
export type ShippingReminder = RecordOf<typeof reminder>
export const reminders = orEmpty(listOrMembersOf(reminder))
