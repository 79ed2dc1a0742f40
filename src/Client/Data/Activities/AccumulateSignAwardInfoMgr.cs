namespace Vantor.Data.Scheme.Mgr;

/// <summary>Rewards for the number of days on which a player has signed in.</summary>
public sealed partial class AccumulateSignAwardInfoMgr
{
    public AccumulateSignAwardInfoList aAccumulateSignAwardInfoList = SchemeTable.Read<AccumulateSignAwardInfoList>();

    public AccumulateSignAwardInfo? GetAccumulateSignAwardInfo(int id) => aAccumulateSignAwardInfoList._List.GetValueOrDefault(id);
}
