import { prefab } from '../../engine';
import { Text } from '../../ui/kit';
import { ListPage } from '../shared/ActivityWindow';
import { FearlessRoadSignIn, signInColumns } from './FearlessRoadSignIn';
import { LuxuryOffer, TrackHeads } from './LuxuryOffer';

export default prefab(() => (
  <ListPage name="fearlessroad_signin" use={FearlessRoadSignIn} cell="fearlessroad_signin_cell" rowGap={6}>
    {LuxuryOffer({
      children: (
        <row gap={10}>
          <Text role="heading" size={29} text="txt_signin_tips_01" />
          <Text role="scene" size={34} color="#0fe263" name="txt_tips_signin_days" />
        </row>
      ),
    })}
    <TrackHeads {...signInColumns} />
  </ListPage>
));
