namespace Vantor.Data.Scheme.Mgr;

/// <summary>The design table of the rewards for checking in on a number of days.</summary>
public sealed partial class AccumulateSignAwardInfoMgr
{
    public AccumulateSignAwardInfoList aAccumulateSignAwardInfoList = SchemeTable.Read<AccumulateSignAwardInfoList>();

    /// <param name="id">Id of the reward, not the number of days.</param>
    public AccumulateSignAwardInfo? GetAccumulateSignAwardInfo(int id) => aAccumulateSignAwardInfoList._List.GetValueOrDefault(id);
}
