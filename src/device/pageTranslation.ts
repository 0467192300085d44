/**
 * A browser's page translation replaces texts by `<font>` elements, while React keeps the texts. It would fail when it removes one
 * or inserts something before it, and changed texts wouldn't show: https://github.com/facebook/react/issues/11538
 */
const translations = new WeakMap<Node, ChildNode>()

/** Returns the node itself, or its translation if that has replaced it in `parent`. */
const findIn = (parent: Node, node: Node) => (node.parentNode === parent ? node : (translations.get(node) ?? node))

const { removeChild, insertBefore } = Node.prototype
Node.prototype.removeChild = function <T extends Node>(child: T) {
  removeChild.call(this, findIn(this, child))
  return child
}
Node.prototype.insertBefore = function <T extends Node>(node: T, next: Node | null) {
  insertBefore.call(this, node, next && findIn(this, next))
  return node
}

/** Shows a changed text instead of its old translation. The browser then translates it again. */
const textChanges = new MutationObserver((changes) => {
  for (const { target } of changes) translations.get(target)?.replaceWith(target)
})

const replacements = new MutationObserver((changes) => {
  for (const { addedNodes, removedNodes, previousSibling, nextSibling } of changes)
    for (const node of removedNodes) {
      const translation = [...addedNodes, previousSibling, nextSibling].find((other) => other?.nodeName === 'FONT')
      if (!(node instanceof Text) || node.isConnected || !translation) continue
      translations.set(node, translation as ChildNode)
      textChanges.observe(node, { characterData: true })
    }
})
replacements.observe(document.body, { childList: true, subtree: true })
