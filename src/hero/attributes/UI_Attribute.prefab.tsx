import { prefab } from '../../engine';
import { Column, Grid, Popup, Section, StatLine } from '../../ui/kit';
import { attributeGroups } from './attributeGroups';
import { UI_Attribute } from './UI_Attribute';

export default prefab(() => (
  <Popup name="UI_Attribute" title="详细属性" use={UI_Attribute} closeOutside gap={10}>
    {attributeGroups.map(({ name, title, keys }) => (
      <Column stretch gap={8}>
        <Section text={title} />
        <Grid name={name} columns={2} rowGap={6}>
          {keys.map((_, i) => (
            <StatLine name={`base_${i}`} textName="title" valueName="num" h={48} />
          ))}
        </Grid>
      </Column>
    ))}
  </Popup>
));
