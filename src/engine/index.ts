import './environment';

export { arrangeNow, type Margins, whole } from './arrange';
export { assets, type Progress } from './assets/assets';
export type { Bundle, Picture } from './assets/Bundle';
export * from './assets/format';
export { prefabs } from './assets/prefabs';
export { rehearse } from './assets/rehearse';
export type { AssetSource, LoadedImage } from './assets/source';
export { beginLine, isRefusal, keepLine, lineAtRest, RETRY_MILLISECONDS, webSource } from './assets/source';
export { Component, type ComponentClass, componentName, register } from './Component';
export { type Color, parseColor } from './display/color';
export { Opaque } from './display/Opaque';
export { type Border, type Hole, Shape, type ShapeProps } from './display/Shape';
export { Sprite, type SpriteFill, type SpriteFit, type SpriteProps } from './display/Sprite';
export type { Attention } from './display/View';
export { Emitter } from './Emitter';
export { type Display, type FitPolicy, game, type Scene } from './game';
export type { Point } from './geometry';
export { createHost, type HostChoice } from './host/createHost';
export * from './host/Host';
export { type HeadlessHost, type HeadlessOptions, headlessHost } from './host/headless';
export { type Children, defineTag, type Element, type IntrinsicTags, type NodeProps, type Use } from './jsx/element';
export { build, buildAgain, type Prefab, type PrefabAware, prefab } from './jsx/prefab';
export { reportError, setErrorSink } from './log';
export { Clips, type ClipsProps } from './motion/Clips';
export type { ClipData, ClipKey, ClipTrack } from './motion/clip';
export { type Easing, type EasingFunction, type EasingName, easings } from './motion/easing';
export type { Moment, PlaybackEvents } from './motion/Playback';
export { type Goals, type Steps, stopTweens, type Tween, tween } from './motion/Tween';
export { Node, type NodeEvents, type TouchEventName } from './Node';
export { Skeleton, type SkeletonProps, withPicture } from './skeleton/Skeleton';
export { fonts } from './text/fonts';
export { Label, setTextProps, type TextProps } from './text/Label';
export type { Piece } from './text/layout';
export { escapeText } from './text/markup';
export { RichText, textPictures } from './text/RichText';
export { type NumberLook, type Outline, type Shadow, TextBase, type TextFit } from './text/TextBase';
export type { TouchInfo, TouchObserver } from './touch';
export { BlockInput, ControlPart } from './widgets/BlockInput';
export {
  Button,
  ButtonInspector,
  type ButtonProps,
  type ClickEvent,
  clickOf,
} from './widgets/Button';
export { EditBox, type EditProps } from './widgets/EditBox';
export { Layout, type LayoutProps, type Padding } from './widgets/Layout';
export { Mask } from './widgets/Mask';
export { ProgressBar, type ProgressProps, Slider, type SliderProps } from './widgets/ProgressBar';
export { type ScrollProps, ScrollView } from './widgets/ScrollView';
export { Toggle, ToggleGroup, type ToggleProps } from './widgets/Toggle';
