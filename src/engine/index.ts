import './environment';

export { arrangeNow, type Margins, whole } from './arrange';
export { assets, type Progress } from './assets/assets';
export type { Bundle, Picture } from './assets/Bundle';
export * from './assets/format';
export { prefabs } from './assets/prefabs';
export { rehearse } from './assets/rehearse';
export type { AssetSource } from './assets/source';
export { beginLine, isRefusal, keepLine, lineAtRest, RETRY_MILLISECONDS, webSource } from './assets/source';
export { Component, type ComponentClass, componentName, register } from './Component';
export { type Color, parseColor } from './display/color';
export { Opaque } from './display/Opaque';
export { Shape } from './display/Shape';
export { Sprite } from './display/Sprite';
export type { Attention } from './display/View';
export { Emitter } from './Emitter';
export { type Display, game, type Scene } from './game';
export type { Point } from './geometry';
export { createHost } from './host/createHost';
export * from './host/Host';
export { type HeadlessHost, type HeadlessOptions, headlessHost } from './host/headless';
export { type Children, defineTag, type Element, type IntrinsicTags, type NodeProps, type Use } from './jsx/element';
export { build, buildAgain, type Prefab, type PrefabAware, prefab } from './jsx/prefab';
export { reportError, setErrorSink } from './log';
export { Clips } from './motion/Clips';
export type { ClipData, ClipKey, ClipTrack } from './motion/clip';
export { type Easing, type EasingName, easings } from './motion/easing';
export type { Moment } from './motion/Playback';
export { type Steps, stopTweens, type Tween, tween } from './motion/Tween';
export { Node, type TouchEventName } from './Node';
export { Skeleton, withPicture } from './skeleton/Skeleton';
export { fonts } from './text/fonts';
export { Label, setTextProps, type TextProps } from './text/Label';
export type { Piece } from './text/layout';
export { escapeText } from './text/markup';
export { RichText, textPictures } from './text/RichText';
export { type NumberLook, type Outline, type Shadow, TextBase } from './text/TextBase';
export type { TouchInfo } from './touch';
export { BlockInput, ControlPart } from './widgets/BlockInput';
export {
  Button,
  ButtonInspector,
  type ButtonProps,
  type ClickEvent,
  clickOf,
} from './widgets/Button';
export { EditBox, type EditProps } from './widgets/EditBox';
export { Layout, type LayoutProps } from './widgets/Layout';
export { Mask } from './widgets/Mask';
export { ProgressBar, Slider, type SliderProps } from './widgets/ProgressBar';
export { type ScrollProps, ScrollView } from './widgets/ScrollView';
export { Toggle, ToggleGroup, type ToggleProps } from './widgets/Toggle';
