namespace Vantor.Data.Scheme.Info;

/// <summary>Table of the rewards for the total number of days on which the player has signed in.</summary>
[Table("AccumulateSignAward.txt")]
public sealed class AccumulateSignAwardInfoList
{
    public Dictionary<int, AccumulateSignAwardInfo> _List;
}

/// <summary>The reward for signing in on a number of days.</summary>
public sealed class AccumulateSignAwardInfo
{
    [RowId] public int Id;
    /// <summary>Total number of days on which the player must have signed in.</summary>
    public int Count;
    public CheckinReward Reward;
}

/// <summary>An item and its quantity.</summary>
public sealed class CheckinReward
{
    [ItemId] public int id;
    public int num;
}
