namespace Vantor.Data.Scheme.Mgr;

/// <content>Ready for use, called by nothing yet.</content>
public sealed partial class MapSiegeRewardInfoMgr
{
    public MapSiegeRewardInfo? GetMapSiegeRewardInfo(int score, bool isGlobal) => Rewards(isGlobal).GetValueOrDefault(score);

    public MapSiegeRewardInfo? GetLastRewardInfo() => aInfoList._List.Values.LastOrDefault();

    public int GetRewardCount(bool isGlobal) => Rewards(isGlobal).Count;
}
