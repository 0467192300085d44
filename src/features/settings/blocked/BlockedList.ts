import { showConfirmDialog } from '~/ui/feedback/confirm'
import { showToastMessage, withLoading } from '~/ui/feedback/feedback'
import { PagedQuery } from '~/ui/list/paging/PagedQuery'
import { type BlockedEntry, type BlockedKind, blockedKinds } from './kinds'

export class BlockedList {
  readonly noun: string
  readonly list: PagedQuery<BlockedEntry>

  constructor(kind: BlockedKind) {
    const { noun, read } = blockedKinds[kind]
    this.noun = noun
    this.list = new PagedQuery(read, undefined, 'block')
  }

  readonly isFirstOfDay = (index: number) => this.list.items[index]?.blockedAt !== this.list.items[index - 1]?.blockedAt

  async unblock({ id, unblock }: BlockedEntry) {
    const content = `解除后该${this.noun}将重新出现在搜索结果中`
    if (!(await showConfirmDialog({ title: '解除屏蔽', content, confirmText: '确认解除', backCloses: false }))) return
    await withLoading(async () => {
      await unblock()
      this.list.remove((item) => item.id === id)
      showToastMessage('已解除屏蔽')
    })
  }
}
