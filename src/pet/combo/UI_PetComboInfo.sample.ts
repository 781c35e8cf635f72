import { petSample } from '../samples';

export default petSample({ configId: 2404 });
