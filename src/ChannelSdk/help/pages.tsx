import {
  type ButtonProps,
  type Children,
  type Element,
  type NodeProps,
  prefab,
  type TextProps,
  whole,
} from '../../engine';
import { LayerTool } from './LayerTool';
import { ServerDetailsLayer } from './ServerDetailsLayer';
import { ServerListLayer } from './ServerListLayer';
import { ServerSubListLayer } from './ServerSubListLayer';

// The publisher's own look: quiet and dark, the same in all its games.

export const colors = {
  back: '#14283A',
  card: '#20405A',
  line: '#2F5877',
  text: '#FFFFFF',
  soft: '#A6AEC7',
  accent: '#FFC84A',
};

const side = 36;
/** Width of a page: on wider screens it is centred. */
const width = 750;
/** On screens that lie on their side. */
const wide = 1600;

function Words(props: TextProps): Element {
  return <label size={28} color={colors.text} align="left" {...props} />;
}

/** A button with a word on it; `full` ones ask for the tap. */
export function HelpButton({ text, full = false, ...props }: ButtonProps & { text: string; full?: boolean }): Element {
  return (
    <button w={240} h={76} {...props}>
      <shape color={full ? colors.accent : colors.card} radius={38} margins={whole} />
      <label text={text} size={28} color={full ? colors.back : colors.text} />
    </button>
  );
}

/** A question in a list. */
function QuestionRow({ name }: { name: string }): Element {
  return (
    <button name={name} h={88} stretch transition="none" active={false}>
      <shape color={colors.card} radius={16} margins={whole} />
      <Words name="Label" margins={{ left: 28, y: 0 }} ax={0} />
      <Words text="›" size={40} color={colors.soft} margins={{ right: 28, y: 3 }} />
    </button>
  );
}

function Caption({ text }: { text: string }): Element {
  return (
    <row stretch gap={12} h={64} align="end">
      <shape color={colors.accent} radius={3} w={6} h={30} />
      <Words text={text} size={32} />
    </row>
  );
}

function Page({ children, ...props }: Omit<NodeProps, 'children'> & { children: Children }): Element {
  return (
    <column
      margins={{ x: 0, top: 0, bottom: 0 }}
      w={width}
      h={10}
      gap={18}
      padding={{ left: side, right: side, top: 110, bottom: 20 }}
      {...props}
    >
      {children}
    </column>
  );
}

/** Back, the name of the class and the way to the first page. */
function Head(): Element {
  return (
    <row stretch gap={20} h={90}>
      <button name="backButton" w={72} h={72}>
        <shape color={colors.card} radius={36} margins={whole} />
        <Words text="‹" size={46} y={4} />
      </button>
      <node grow h={10} />
      <HelpButton name="goHomeButton" w={180} h={64} text="返回首页" />
    </row>
  );
}

function ClassTitle(): Element {
  return (
    <column stretch align="start" gap={6}>
      <Words name="title" size={38} />
      <Words name="subTitle" size={24} color={colors.soft} />
    </column>
  );
}

/** A class of questions; three of them share a row. */
function ClassTile(): Element {
  return (
    <node name="item2" w={226} h={236} active={false} use={LayerTool}>
      <button name="ContentNode" margins={{ left: 4, right: 4, top: 4, bottom: 4 }}>
        <shape color={colors.card} radius={18} margins={whole} />
        <shape color={colors.line} radius={36} w={72} h={72} y={48} />
        <label text="?" size={40} color={colors.accent} y={50} />
        <sprite name="Icon" w={72} h={72} y={48} />
        <label name="Title" size={26} color={colors.text} y={-22} />
        <label name="Title1" size={20} color={colors.soft} w={190} h={56} y={-68} />
      </button>
    </node>
  );
}

function Player(): Element {
  return (
    <row stretch gap={20} h={110}>
      <node w={92} h={92}>
        <shape color={colors.line} radius={46} margins={whole} />
        <shape color={colors.soft} radius={17} w={34} h={34} y={14} />
        <shape color={colors.soft} radius={20} w={56} h={34} y={-22} />
        <sprite name="headIcon" margins={whole} />
      </node>
      <column align="start" gap={4}>
        <Words text="帮助中心" size={40} />
        <Words name="nickNameL" size={24} color={colors.soft} />
      </column>
    </row>
  );
}

/** The first page. On screens that lie on their side the two lists are beside each other. */
export const homePage = (vertical: boolean) =>
  prefab(() => {
    const questions = (
      <column stretch gap={14}>
        <Caption text="常见问题" />
        <column name="hotQuestionsView" stretch gap={14}>
          <QuestionRow name="item1" />
        </column>
      </column>
    );
    const classes = (
      <column stretch gap={14}>
        <Caption text="问题目录" />
        <grid name="classesView" stretch columns={3} gap={0}>
          <ClassTile />
        </grid>
      </column>
    );
    return (
      <Page name="ServerListLayer" w={vertical ? width : wide} use={ServerListLayer}>
        <Player />
        <scroll w={10} h={10} grow stretch>
          {vertical ? (
            <column w={width - 2 * side} gap={26}>
              {questions}
              {classes}
            </column>
          ) : (
            <row gap={40} align="start">
              <column w={wide - width - 2 * side - 40}>{questions}</column>
              <column w={width}>{classes}</column>
            </row>
          )}
        </scroll>
      </Page>
    );
  });

/** The questions of one class. */
export const classPage = prefab(() => (
  <Page name="ServerSubListLayer" use={ServerSubListLayer}>
    <Head />
    <column name="content" w={10} h={10} grow stretch gap={22}>
      <ClassTitle />
      <scroll w={10} h={10} grow stretch>
        <column name="hotQuestionsView" w={width - 2 * side} gap={14}>
          <QuestionRow name="item1" />
        </column>
      </scroll>
    </column>
  </Page>
));

/** One answer. */
export const answerPage = prefab(() => (
  <Page name="ServerDetailsLayer" use={ServerDetailsLayer}>
    <Head />
    <column name="content" w={10} h={10} grow stretch gap={22}>
      <ClassTitle />
      <scroll w={10} h={10} grow stretch>
        <column w={width - 2 * side} gap={16} align="start">
          <Caption text="问题" />
          <Words name="qLable" size={30} w={width - 2 * side} />
          <Caption text="解决方式：" />
          <rich name="dProblemL" size={28} lineHeight={46} align="left" w={width - 2 * side - 64} />
        </column>
      </scroll>
      <row name="btnNode" gap={30} h={90}>
        <HelpButton name="zanButton" text="已解决" full />
        <HelpButton name="noZanButton" text="未解决" />
      </row>
      <row name="hasClickNode" h={90}>
        <Words text="您的评价已收到，感谢您的反馈!" color={colors.accent} />
      </row>
    </column>
  </Page>
));
