import { bar, holding, sliced } from '../../../kit';

/** The light rim sets it off from the ghosts' bars, and from whatever is built behind it. */
export default holding(sliced('buildingHP', 'bar/pale/thick', 108, 38), bar('bar', 92, { thin: true, trail: true }));
