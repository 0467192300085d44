import { observer } from 'mobx-react-lite'
import { openLoginPage } from '~/navigation/signInGuard'
import { userStore } from '~/stores/user/user'
import { Button } from '~/ui/input/Button'
import { EmptyStateView, goShopping } from '~/ui/state/EmptyStateView'

export const EmptyCart = observer(function EmptyCart() {
  return (
    <EmptyStateView
      picture="error_empty_cart"
      text="emmm…购物袋空空荡荡"
      hint={userStore.isLoggedIn ? '' : '登录后就能看到之前加入的商品'}
      action={goShopping}
      className="py-60"
    >
      {!userStore.isLoggedIn && (
        <Button variant="outline" className="mt-12 min-w-172" onClick={openLoginPage}>
          登录/注册
        </Button>
      )}
    </EmptyStateView>
  )
})
