import type { Component, ComponentClass, Node, Prefab } from '../../engine';

/** Makes a container hold so many cells, using again those that it has. */
export function fillCells<T extends Component>(
  container: Node,
  count: number,
  layout: Prefab,
  type: ComponentClass<T>,
): T[] {
  while (container.children.length < count) container.addChild(layout.create());
  for (const [index, node] of container.children.entries()) node.active = index < count;
  return container.children.slice(0, count).map(node => node.get(type)!);
}
