namespace Vantor.Data.Scheme.Info;

/// <summary>Table of the extra rewards of the monthly check-in, for the number of days on which the player has checked in.</summary>
[Table("AccumulateSignAward.txt")]
public sealed class AccumulateSignAwardInfoList
{
    public Dictionary<int, AccumulateSignAwardInfo> _List;
}

/// <summary>The extra reward for checking in on a number of days.</summary>
public sealed class AccumulateSignAwardInfo
{
    [RowId] public int Id;
    /// <summary>Number of days on which the player must have checked in.</summary>
    public int Count;
    public CheckinReward Reward;
}

/// <summary>An item and its quantity.</summary>
public sealed class CheckinReward
{
    [ItemId] public int id;
    public int num;
}
