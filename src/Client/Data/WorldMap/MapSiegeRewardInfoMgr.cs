namespace Vantor.Data.Scheme.Mgr;

/// <summary>Rewards for the score in a siege by monsters, a player's own and that of all, and for kills.</summary>
public sealed class MapSiegeRewardInfoMgr
{
    public MapSiegeRewardInfoList aInfoList = SchemeTable.Read<MapSiegeRewardInfoList>();
    public GlobalMapSiegeRewardInfoList aInfoList_Global = SchemeTable.Read<GlobalMapSiegeRewardInfoList>();
    public MapSiegeKillRewardInfoList aInfoList_Kill = SchemeTable.Read<MapSiegeKillRewardInfoList>();

    public MapSiegeRewardInfo? GetMapSiegeRewardInfo(int score, bool isGlobal) => Rewards(isGlobal).GetValueOrDefault(score);

    public MapSiegeRewardInfo? GetLastRewardInfo() => aInfoList._List.Values.LastOrDefault();

    /// <param name="index">From 0.</param>
    public MapSiegeRewardInfo? GetRewardInfoByIndex(int index, bool isGlobal) => Rewards(isGlobal).Values.ElementAtOrDefault(index);

    public int GetRewardCount(bool isGlobal) => Rewards(isGlobal).Count;

    public MapSiegKillRewardInfo? GetKillRewardInfo(int type) => aInfoList_Kill._List.GetValueOrDefault(type);

    private Dictionary<int, MapSiegeRewardInfo> Rewards(bool isGlobal) => isGlobal ? aInfoList_Global._List : aInfoList._List;
}
