import { prefab } from '../../engine';

/** The bare node of a model; `ModelBase.create` gives it its figure. */
export default prefab(() => <skeleton name="spine" />);
