import card from '@lobehub/fluent-emoji-3d/assets/1f381.webp'
import { type CoinAccount as Account, type CoinTask, coinAccount, coinChanges, coinTasks } from '~/api/activities/coinMarket'
import { shareToWeChat } from '~/features/otherApps/share'
import { openActionLink } from '~/navigation/links'
import { oneAtATime } from '~/navigation/oneAtATime'
import { Query } from '~/ui/state/Query'

export type CoinBook = NonNullable<CoinAccount['book']['value']>

export class CoinAccount {
  private account?: Account
  readonly book = new Query(() => this.fetchBook(), 'purchases')

  readonly take = oneAtATime(async ({ action }: CoinTask) => {
    if (action) return void openActionLink(action)
    await shareToWeChat({
      title: '快来柚子市场参加抽赏！每次必中实物奖品！免费寄到家～',
      path: `/pages/index/index?inviter_id=${this.book.value?.account?.user_id ?? ''}`,
      cover: card,
    })
    // The friend may have joined at once, which brings the user coins.
    await this.book.refresh()
  })

  /** If a response lacks the number of coins, the last one stays. */
  private async fetchBook() {
    const [account = this.account, tasks, changes] = await Promise.all([coinAccount({}), coinTasks({}), coinChanges({})])
    this.account = account
    return { account, tasks, changes }
  }
}
