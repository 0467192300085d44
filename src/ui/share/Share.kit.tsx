import { showToastMessage } from '~/ui/feedback/feedback'
import { openGoodsShareSheet } from './openers'

const share = () => openGoodsShareSheet({ onChoose: showToastMessage })

export default {
  GoodsShareSheet: (
    <button className="h-40 rounded-full bg-mist px-15" onClick={share}>
      share
    </button>
  ),
}
