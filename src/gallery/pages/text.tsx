import { build, Component, escapeText, Label, RichText } from '../../engine';
import { colors } from '../../ui/kit';
import { entry, type GalleryPage } from '../page';

const EDGE = { color: '#5A2E12', width: 3 };
const STORY =
  '冒险者<color=#00AB65>小星</color>推开了<outline color=#5A2E12 width=3><color=#FFE27A>古老的大门</color></outline>，里面传来<b>奇怪</b>的歌声……';

/** Types a text again and again. */
class Typing extends Component {
  override onLoad(): void {
    const text = this.node.get(RichText)!;
    let shown = 0;
    this.schedule(() => {
      shown = shown > text.characterCount + 20 ? 0 : shown + 1;
      text.shown = shown;
    }, 0.05);
  }
}

/** A number that changes every frame. */
class Counter extends Component {
  private value = 0;

  override update(): void {
    this.value += 137;
    this.node.get(Label)!.text = this.value.toLocaleString('en');
  }
}

export default {
  title: 'Text',
  entries: [
    entry('plain, outlined, with a shadow, spaced', () => (
      <grid columns={3} gap={20}>
        <label text="星野冒险" size={38} color="#8D562C" />
        <label text="星野冒险" size={38} outline={EDGE} />
        <label text="星野冒险" size={38} color="#00AB65" shadow={{ color: '#00000055', x: 3, y: -4 }} />
        <label text="星野冒险" size={38} color="#8D562C" letterSpacing={12} />
      </grid>
    )),
    entry('wrapping, with no comma at the beginning of a line', () => (
      <row gap={24} align="start">
        <label
          w={300}
          size={26}
          color="#8D562C"
          align="left"
          text="每天零点更新商品，限购次数同时恢复。Long words like adventure stay whole，数字12,800也是。"
        />
        <label
          w={300}
          size={26}
          lineHeight={48}
          color="#BB7736"
          align="right"
          text="行距更大的文字，靠右对齐，换行也很好看。"
        />
      </row>
    )),
    entry('shrinking into its box', () => (
      <row gap={20}>
        {['短', '中等长度文字', '特别特别特别特别长的玩家名字'].map(text => (
          <shape w={210} h={60} color="#F3D9A0" radius={12}>
            <label w={200} h={56} size={40} color="#8D562C" text={text} />
          </shape>
        ))}
      </row>
    )),
    entry('rich text', () => (
      <rich
        w={640}
        size={28}
        color="#8D562C"
        align="left"
        text={`<color=#00AB65>绿色</color>、<size=40>大字</size>、<b>粗</b>、<i>斜</i>、<u>下划线</u>、<outline color=#5A2E12 width=3><color=#fff>描边</color></outline>、图片<img src='ui/button_close' width=40 height=40/>、换行<br/>坏标签<color>不会丢<foo=1>，玩家写的${escapeText('<b>标签</b>')}原样显示。`}
      />
    )),
    entry('links', () => {
      const node = build(
        <rich
          size={28}
          color="#8D562C"
          text="请阅读<on click='onClicked' param='用户协议'><u><color=#4798EA>《用户协议》</color></u></on>和<on click='onClicked' param='隐私政策'><u><color=#4798EA>《隐私政策》</color></u></on>"
        />,
      );
      const text = node.get(RichText)!;
      text.tapped = param => {
        text.text = `打开了${param}`;
      };
      return node;
    }),
    entry('typing itself', () => <rich w={640} size={30} color="#8D562C" align="left" text={STORY} use={Typing} />),
    entry('numbers that change every frame', () => (
      <label size={44} color={colors.shine} outline={EDGE} text="0" use={Counter} />
    )),
  ],
} satisfies GalleryPage;
