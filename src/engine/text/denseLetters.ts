/** Characters of so many strokes that more body would close their gaps. */
export const DENSE = '噬睡醒飘震撼魔爵警露霸嚼熊糖赢藏融激撞舞镇蹲翻戴嘴靠躲隔懒擦爆器罐霜霹雳餐镜譬鬓嚣囊攀蠢鼠暴键滚';
