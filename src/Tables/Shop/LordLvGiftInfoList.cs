namespace Vantor.Data.Scheme.Info;

/// <summary>Table of the gifts for player levels. Some are free, the others require a purchase.</summary>
[Table("LordLvGift.txt")]
public sealed class LordLvGiftInfoList
{
    /// <summary>Id of the offer that players buy in the mall to unlock the gifts that aren't free.</summary>
    [RowOf(typeof(MallInfoList))] public int MallId;
    /// <summary>Keyed by id, starting at 1, without gaps.</summary>
    public Dictionary<int, LordLvGiftInfo> _List;
}

/// <summary>The gifts for a player level.</summary>
public sealed class LordLvGiftInfo
{
    [RowId] public int Id;
    /// <summary>The player level required.</summary>
    public int Lv;
    /// <summary>The type of each reward says whether it is free.</summary>
    public List<BPReward> Rewards;
}
