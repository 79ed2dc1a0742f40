namespace Vantor.Sys.WorldMap.Data;

/// <summary>Details of a lord, a strong monster. The lists are null if they would be empty.</summary>
/// <param name="deathTime">When the lord leaves the map, in seconds of the server clock.</param>
/// <param name="rankSelf">The player's rank by damage, from 1; 0 for none.</param>
/// <param name="damageSelf">The damage that the player has done to the lord.</param>
/// <param name="rankList">The players who have attacked the lord, the most damage first.</param>
/// <param name="buffList">The lord's buffs, each with the number of times that the lord has it.</param>
public sealed record LordMonsterInfoData(
    long monsterId, long hp, long deathTime, long rankSelf, long damageSelf,
    List<LordMonsterInfoData.RankInfo>? rankList, List<LordMonsterInfoData.BuffInfo>? buffList)
{
    /// <summary>A player in the ranking by damage to the lord.</summary>
    public readonly record struct RankInfo(ulong playerId, string name, int level, long damage);

    /// <summary>A buff of the lord, with the number of times that the lord has it.</summary>
    public readonly record struct BuffInfo(int buffId, int count);
}
