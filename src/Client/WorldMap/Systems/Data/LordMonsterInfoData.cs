namespace Vantor.Sys.WorldMap.Data;

/// <summary>All about a lord of the monsters. The lists are null when there is nothing to tell.</summary>
/// <param name="deathTime">When he leaves the map, in seconds of the server.</param>
public sealed record LordMonsterInfoData(
    long monsterId, long hp, long deathTime, long rankSelf, long damageSelf,
    List<LordMonsterInfoData.RankInfo>? rankList, List<LordMonsterInfoData.BuffInfo>? buffList)
{
    public readonly record struct RankInfo(ulong playerId, string name, int level, long damage);

    public readonly record struct BuffInfo(int buffId, int count);
}
