import type { AppWindow } from './types';

/** What translators and extensions have put in the place of a text or an element. */
const replaced = new WeakMap<Node, ChildNode>();

function watchReplacements(): void {
  new MutationObserver((changes) => {
    const before = new Map<Node, ChildNode>();
    for (const { addedNodes, removedNodes, nextSibling } of changes) {
      const added = addedNodes[0] as ChildNode | undefined;
      addedNodes.forEach((node) => {
        replaced.delete(node);
      });
      if (added && nextSibling) before.set(nextSibling, added);
      removedNodes.forEach((node) => {
        const standIn = added ?? before.get(node);
        if (standIn && standIn !== node) replaced.set(node, standIn);
      });
    }
  }).observe(document, { childList: true, subtree: true });
}

function standInFor(node: Node): ChildNode | undefined {
  // Two that have changed places and are gone stand for each other.
  const gone = new Set<Node>();
  let standIn = replaced.get(node);
  while (standIn && !standIn.parentNode && !gone.has(standIn)) {
    gone.add(standIn);
    standIn = replaced.get(standIn);
  }
  return standIn;
}

/** The child of a parent that holds a node, or stands for it. */
function placeIn(parent: Node, node: Node): Node | null {
  let place: Node | null = node.parentNode ? node : (standInFor(node) ?? null);
  while (place && place.parentNode !== parent) place = place.parentNode;
  return place;
}

/** Whether React holds on to a text or element, on which it then leaves a mark. */
const isOurs = (node: Node) => Object.keys(node).some((key) => key.startsWith('__react'));

let endsUnasked = false;
/** One listener for all who ask: each hears of the page's end, and none could keep another one from asking. */
const askBeforeEnd = (event: BeforeUnloadEvent) => {
  if (!endsUnasked) event.preventDefault();
};

export const appWindow: AppWindow = {
  askBeforeEnd() {
    window.addEventListener('beforeunload', askBeforeEnd);
    return () => window.removeEventListener('beforeunload', askBeforeEnd);
  },
  endUnasked(end) {
    endsUnasked = true;
    end();
  },
  isInsideApp() {
    try {
      return window.parent !== window && window.parent.location.origin === window.location.origin;
    } catch {
      return false;
    }
  },
  shareWithOthers() {
    const { insertBefore, removeChild } = Node.prototype;
    const value = Object.getOwnPropertyDescriptor(Node.prototype, 'nodeValue');
    watchReplacements();

    Node.prototype.removeChild = function <Child extends Node>(child: Child) {
      if (child.parentNode === this) return removeChild.call(this, child) as Child;
      const place = placeIn(this, child);
      child.parentNode?.removeChild(child);
      // What stands for the child, or was only there for it, goes with it.
      if (place && ![place, ...Array.from(place.childNodes)].some(isOurs)) removeChild.call(this, place);
      return child;
    };

    Node.prototype.insertBefore = function <Child extends Node>(child: Child, next: Node | null) {
      return insertBefore.call(this, child, next && placeIn(this, next)) as Child;
    };

    Object.defineProperty(Text.prototype, 'nodeValue', {
      ...value,
      set(this: Text, text: string) {
        // A translation of the old text may be on its way, so a text that React doesn't hold on to gives way to a new one.
        if (this.parentNode && !isOurs(this)) this.replaceWith(text);
        else {
          if (!this.parentNode) standInFor(this)?.replaceWith(this);
          value?.set?.call(this, text);
        }
      },
    });
  },
};
