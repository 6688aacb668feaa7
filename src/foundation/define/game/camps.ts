/** The camps of ghost kings. */
export enum GhostKingGroupType {
  group1 = 1,
  group2,
  group3,
  group4,
}

const { group1, group2, group3, group4 } = GhostKingGroupType;

/** Whom the ghosts of a camp go for: the first of these camps that has a sleeper left. */
export const SearchGhostKingGroup: { readonly [camp in GhostKingGroupType]: readonly GhostKingGroupType[] } = {
  [group1]: [group3, group2, group4],
  [group2]: [group4, group3, group1],
  [group3]: [group1, group4, group2],
  [group4]: [group2, group1, group3],
};
