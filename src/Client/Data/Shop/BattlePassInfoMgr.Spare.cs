namespace Vantor.Data.Scheme.Mgr;

/// <content>These members are ready for use, but nothing calls them yet.</content>
public sealed partial class BattlePassInfoMgr
{
    /// <summary>Returns a step of a pass; null for an unknown type of pass.</summary>
    /// <param name="pointId">Number of the step, from 1. The pass must have this step.</param>
    public BattlePassPointInfo? GetBattlePassPointInfo(int type, int pointId) => GetBattlePassInfo(type)?.PointList[pointId - 1];

    public Dictionary<int, BattlePassInfo> GetAll() => aInfoList._List;
}
