namespace Vantor.Data.Scheme.Mgr;

/// <content>These members are ready for use, but nothing calls them yet.</content>
public sealed partial class AccumulateSignAwardInfoMgr
{
    /// <param name="count">The number of days on which the player has checked in.</param>
    public AccumulateSignAwardInfo? GetAccumulateSignAwardInfoByCount(int count) =>
        aAccumulateSignAwardInfoList._List.Values.FirstOrDefault(award => award.Count == count);
}
