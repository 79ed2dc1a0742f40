namespace Vantor.Data.Scheme.Info;

/// <summary>The guild's wish board: what may be wished for, and what helping gives.</summary>
[Table("GuildWish.txt")]
public sealed class GuildWishInfoList
{
    /// <summary>By wish type: 1 for hero chips, 2 for building chips.</summary>
    public Dictionary<int, WishQualityInfoList> _GuildWishInfoList;
}

public sealed class WishQualityInfoList
{
    /// <summary>By quality.</summary>
    public Dictionary<int, WishQualityInfo> _WishQualityInfoList;
}

public sealed class WishQualityInfo
{
    public int Type;
    public int DailyNum;
    [RowId] public int Quality;
    public int Num;
    public int HelpNum;
    public List<QuestReward> HelpAwardList;
    public List<QuestReward> GiftAwardList;
}
