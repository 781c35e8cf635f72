import { type Element, prefab } from '../../engine';
import { Column, Grid, PlaceHead, Popup, Section, StatLine } from '../../ui/kit';
import { attributeGroups } from './attributeGroups';
import { UI_Attribute } from './UI_Attribute';

const [base, ...others] = attributeGroups;
const lines = ({ keys }: (typeof attributeGroups)[number], w: number): Element[] =>
  keys.map((_, i) => <StatLine name={`base_${i}`} textName="title" valueName="num" w={w} h={48} gap={3} />);

export default prefab(() => (
  <Popup name="UI_Attribute" title="详细属性" use={UI_Attribute} closeOutside gap={10}>
    <PlaceHead place="scenery/band_castle" keeper="Spine/Partner/scholar">
      <grid name={base.name} src="ui/sheet" columns={2} gap={6} padding={10} margins={{ right: 14, y: 0 }}>
        {lines(base, 224)}
      </grid>
    </PlaceHead>
    {others.map(group => (
      <Column stretch gap={8}>
        <Section text={group.title} />
        <Grid name={group.name} columns={2} rowGap={6}>
          {lines(group, 312)}
        </Grid>
      </Column>
    ))}
  </Popup>
));
