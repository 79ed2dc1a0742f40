namespace Vantor.Data.Scheme.Mgr;

/// <content>Ready for use, called by nothing yet.</content>
public sealed partial class BattlePassInfoMgr
{
    /// <param name="pointId">From 1; the pass must have that step.</param>
    public BattlePassPointInfo? GetBattlePassPointInfo(int type, int pointId) => GetBattlePassInfo(type)?.PointList[pointId - 1];

    public Dictionary<int, BattlePassInfo> GetAll() => aInfoList._List;
}
