import { expect, test } from 'vitest'
import { userBindInviter } from '~/api/account/account'
import { signInAs, startMockBackEnd } from '~backend/testing'
import { InviteCode } from './InviteCode'

test('an invite code counts as saved even if its response was lost', async () => {
  const market = startMockBackEnd()
  await signInAs('13800001110')
  const invitation = new InviteCode()
  invitation.setCode('CX8888')
  market.faults = [{ path: '/User/bindInviter', kind: 'drop' }]
  await invitation.save()
  expect([invitation.inviter, invitation.failure]).toEqual([undefined, expect.stringContaining('网络')])

  market.faults = []
  await userBindInviter({ inviter_code: 'CX8888' })
  market.faults = [{ path: '/User/bindInviter', kind: 'drop' }]
  await invitation.save()
  expect(invitation.inviter?.invite_code).toBe('CX8888')
})
