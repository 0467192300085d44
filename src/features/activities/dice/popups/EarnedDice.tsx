import { observer } from 'mobx-react-lite'
import type { LayerProps } from '~/navigation/opener'
import { Celebration } from '~/ui/feedback/popups/Celebration'
import { Die } from '../Die'

interface EarnedDiceProps {
  /** Left out if the die is for signing in. */
  friends?: number
}

export default observer(function EarnedDice({ friends, close }: LayerProps<EarnedDiceProps>) {
  return (
    <Celebration
      title={friends ? '邀请成功' : '签到成功'}
      confirmText="收下"
      onConfirm={() => close()}
      prize={
        <span className="grid size-120 place-items-center">
          <Die points={6} lands size={76} />
        </span>
      }
    >
      <p className="text-balance font-medium text-16 leading-24">
        {friends ? `成功邀请${friends}位好友，获得${friends}枚骰子` : '签到成功，获得1枚骰子'}
      </p>
    </Celebration>
  )
})
