import { showToastMessage } from '~/ui/feedback/feedback'
import { HtmlContentView } from './HtmlContentView'

const attack = `before
<script>document.title = 'hacked'</script>
<img src="/none.png" onerror="document.title = 'hacked'">
<a href="javascript:document.title = 'hacked'">a script</a>
<a href="data:text/html,hi">data</a>
<svg onload="document.title = 'hacked'"></svg><math><mtext><style><img src onerror="document.title = 'hacked'"></style></mtext></math>
<iframe src="https://example.com"></iframe><form action="https://example.com"><input name="code"><button>send</button></form>
<div class="fixed inset-0 bg-red" style="position:fixed;inset:0;background:red">covers the page</div>
<i class="iconfont fixed inset-0 bg-red">covers the page</i>
<p style="min-width:900px;white-space:nowrap">runs off the side, runs off the side, runs off the side, runs off the side</p>
<style>body { display: none }</style>
after`

const description = `<h2>商品の説明</h2><p>1998年製の<b>一眼レフカメラ</b>です。<br>動作確認済み、<font color="#EA4141">レンズに小傷</font>あり。</p>
<ul><li>本体</li><li>レンズ 50mm</li><li>ストラップ &amp; ケース</li></ul>
<table width="800"><tr><th>部位</th><th>状態</th></tr><tr><td>外観</td><td style="color:#32BD7A">良い</td></tr></table>
<p><img src="${location.origin}/picture/cam_silver.svg" width="120"> <img src="${location.origin}/picture/bear.svg" style="width:750px;height:200px"></p>
<p>查看<a href="vo://mall/help">服务说明</a>或<a href="https://example.com/">原站页面</a></p>`

export default {
  'HtmlContentView: a description': (
    <HtmlContentView html={description} className="text-14 leading-21" onLink={(link) => showToastMessage(link)} />
  ),
  'HtmlContentView: within a line': (
    <div className="text-13">
      可选服务：
      <HtmlContentView
        className="inline text-slate"
        html={`<i class="iconfont icon-plus-insurance" style="font-size: 14px"></i>&nbsp;稳途护PLUS<span style="color:#EA4141"> 赠送</span>`}
      />
    </div>
  ),
  'HtmlContentView: sizes of another screen': (
    <HtmlContentView html={`<p style="font-size:36rpx">十八</p><p style="font-size:24rpx">十二</p>`} />
  ),
  'HtmlContentView: plain text': <HtmlContentView html="没有标记的文字" />,
  'HtmlContentView: an attack': <HtmlContentView html={attack} />,
  'HtmlContentView: nothing': <HtmlContentView html={undefined} />,
}
