namespace Vantor.Data.Scheme.Mgr;

/// <summary>Drawing gifts of the races: prices, the limit for a day, and rewards for many draws.</summary>
public sealed partial class RaceGiftInfoMgr
{
    public RaceGiftListInfo _RaceGiftListInfo = SchemeTable.Read<RaceGiftListInfo>();

    public int GetDayNum() => _RaceGiftListInfo.DayNum;

    public RaceGiftInfo? GetRaceGiftInfoByIndexId(int IndexId) => _RaceGiftListInfo._List.ElementAtOrDefault(IndexId);

    public List<RaceGiftInfo> GetRaceGiftInfoList() => _RaceGiftListInfo._List;

    /// <param name="Id">From 0.</param>
    public DrawReward? GetDrawReward(int Id) => _RaceGiftListInfo.DrawRewardList.ElementAtOrDefault(Id);

    /// <summary>The draws that bring the last reward; 0 without rewards.</summary>
    public int GetDrawRewardMax() => _RaceGiftListInfo.DrawRewardList.LastOrDefault()?.DrawNum ?? 0;

    public int GetDrawRewardCount() => _RaceGiftListInfo.DrawRewardList.Count;
}
