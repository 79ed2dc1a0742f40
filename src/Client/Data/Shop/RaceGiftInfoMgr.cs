namespace Vantor.Data.Scheme.Mgr;

/// <summary>The design table of the card draws. A kind of draws is called a race gift.</summary>
public sealed partial class RaceGiftInfoMgr
{
    public RaceGiftListInfo _RaceGiftListInfo = SchemeTable.Read<RaceGiftListInfo>();

    /// <summary>Returns the highest number of draws per day.</summary>
    public int GetDayNum() => _RaceGiftListInfo.DayNum;

    /// <param name="IndexId">Index of the kind of draws in the table, from 0.</param>
    public RaceGiftInfo? GetRaceGiftInfoByIndexId(int IndexId) => _RaceGiftListInfo._List.ElementAtOrDefault(IndexId);

    /// <summary>Returns the kinds of card draws.</summary>
    public List<RaceGiftInfo> GetRaceGiftInfoList() => _RaceGiftListInfo._List;

    /// <param name="Id">Index of the reward, from 0.</param>
    public DrawReward? GetDrawReward(int Id) => _RaceGiftListInfo.DrawRewardList.ElementAtOrDefault(Id);

    /// <summary>Returns how many draws the player needs for the last reward; 0 if there are no rewards.</summary>
    public int GetDrawRewardMax() => _RaceGiftListInfo.DrawRewardList.LastOrDefault()?.DrawNum ?? 0;

    public int GetDrawRewardCount() => _RaceGiftListInfo.DrawRewardList.Count;
}
