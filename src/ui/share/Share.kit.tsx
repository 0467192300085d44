import { showToastMessage } from '~/ui/feedback/feedback'
import { showGoodsShareSheet } from './openers'

const share = () => showGoodsShareSheet({ onChoose: showToastMessage })

export default {
  GoodsShareSheet: (
    <button className="h-40 rounded-full bg-mist px-15" onClick={share}>
      share
    </button>
  ),
}
