import type { Family, Fields } from '../../family.ts'
import { acceptInvitation } from '../../people/activities/invitations.ts'

/** What a friend does on a phone of their own. */
export const friend: Family = {
  '/Friend/accept': ({ target }: Fields<'target'>, { market }) => ({
    nickname: acceptInvitation(market, target).nickname,
  }),
}
