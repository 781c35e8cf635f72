import './environment';

export { Component, type ComponentClass, componentClass, componentName, register } from './Component';
export { Emitter } from './Emitter';
export { type FrameSystem, frame } from './frame';
export { type Display, type FitPolicy, game, type Scene } from './game';
export type { Point } from './geometry';
export * from './host/Host';
export { type HeadlessHost, type HeadlessOptions, headlessHost } from './host/headless';
export { type Children, defineTag, type Element, type IntrinsicTags, type NodeProps, type Use } from './jsx/element';
export { build, type Prefab, type PrefabAware, prefab } from './jsx/prefab';
export { reportError, setErrorSink } from './log';
export { isLayerShown, Node, type NodeEvents, showLayer, type TouchEventName } from './Node';
export type { TouchInfo, TouchObserver } from './touch';
