import { observer } from 'mobx-react-lite'
import type { ReactNode } from 'react'
import { Button } from '~/ui/input/Button'
import { BottomBar } from '~/ui/layout/BottomBar'
import { usePreload } from '~/ui/state/hooks/usePreload'
import { openPrizesPage } from '../../openers'
import { Coins, CountedNumber } from '../coins/Coin'
import { coinWallet, useCoinRefresh } from '../coins/wallet'

interface CoinBarProps {
  buttonText: string
  price: ReactNode
  disabled?: boolean
  onSpend: () => unknown
}

export const CoinBar = observer(function CoinBar({ buttonText, price, disabled, onSpend }: CoinBarProps) {
  useCoinRefresh()
  usePreload(openPrizesPage.load)
  return (
    <BottomBar>
      <p className="text-12 text-slate">
        我的柚子币
        <output className="mt-4 block text-ink" aria-label="我的柚子币">
          <Coins amount={<CountedNumber value={coinWallet.value?.balance ?? 0} />} className="text-18" />
        </output>
      </p>
      <Button size="large" className="ml-auto flex-1" disabled={disabled} onClick={onSpend}>
        {buttonText}
        <Coins amount={price} className="ml-4 text-20" />
      </Button>
    </BottomBar>
  )
})
