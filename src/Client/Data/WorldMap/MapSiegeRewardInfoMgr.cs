namespace Vantor.Data.Scheme.Mgr;

/// <summary>The design tables of the rewards in a monster siege: for the player's score, the score of all players, and kills.</summary>
public sealed partial class MapSiegeRewardInfoMgr
{
    public MapSiegeRewardInfoList aInfoList = SchemeTable.Read<MapSiegeRewardInfoList>();
    public GlobalMapSiegeRewardInfoList aInfoList_Global = SchemeTable.Read<GlobalMapSiegeRewardInfoList>();
    public MapSiegeKillRewardInfoList aInfoList_Kill = SchemeTable.Read<MapSiegeKillRewardInfoList>();

    /// <param name="index">Index of the reward, from 0.</param>
    /// <param name="isGlobal">Whether the reward is for the score of all players together, not for the player's own score.</param>
    public MapSiegeRewardInfo? GetRewardInfoByIndex(int index, bool isGlobal) => Rewards(isGlobal).Values.ElementAtOrDefault(index);

    /// <summary>Returns the reward for killing monsters of a type, and how many kills it requires; null if there is none.</summary>
    /// <param name="type">1 for common monsters, 3 for elites, 9 for lords.</param>
    public MapSiegKillRewardInfo? GetKillRewardInfo(int type) => aInfoList_Kill._List.GetValueOrDefault(type);

    private Dictionary<int, MapSiegeRewardInfo> Rewards(bool isGlobal) => isGlobal ? aInfoList_Global._List : aInfoList._List;
}
