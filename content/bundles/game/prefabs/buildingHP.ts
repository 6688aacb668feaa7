import { bar } from '../../../kit';

export default bar('buildingHP', 92, { thin: true, trail: true });
