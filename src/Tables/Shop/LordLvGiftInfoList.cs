namespace Vantor.Data.Scheme.Info;

/// <summary>The lord's fund: rewards by the player's level.</summary>
[Table("LordLvGift.txt")]
public sealed class LordLvGiftInfoList
{
    [RowOf(typeof(MallInfoList))] public int MallId;
    /// <summary>By id, from 1 without gaps.</summary>
    public Dictionary<int, LordLvGiftInfo> _List;
}

public sealed class LordLvGiftInfo
{
    [RowId] public int Id;
    /// <summary>The player level needed.</summary>
    public int Lv;
    public List<BPReward> Rewards;
}
