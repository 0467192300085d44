import type { Endpoints, Fields } from '../../endpoint.ts'
import { acceptInvitation } from '../../people/activities/invitations.ts'

/** What a friend does on a phone of their own. */
export const friend: Endpoints = {
  '/Friend/accept': ({ target }: Fields<'target'>, { market }) => ({
    nickname: acceptInvitation(market, target).nickname,
  }),
}
