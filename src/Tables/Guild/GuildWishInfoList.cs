namespace Vantor.Data.Scheme.Info;

/// <summary>Table of the guild's wish board: what members can wish for, and the rewards for helping.</summary>
[Table("GuildWish.txt")]
public sealed class GuildWishInfoList
{
    /// <summary>Keyed by type of wish: 1 for hero fragments, 2 for building cards.</summary>
    public Dictionary<int, WishQualityInfoList> _GuildWishInfoList;
}

/// <summary>The rules for wishes of one type, by quality.</summary>
public sealed class WishQualityInfoList
{
    /// <summary>Keyed by quality.</summary>
    public Dictionary<int, WishQualityInfo> _WishQualityInfoList;
}

/// <summary>The rules for wishes for fragments or cards of one quality.</summary>
public sealed class WishQualityInfo
{
    /// <summary>1 for hero fragments, 2 for building cards.</summary>
    public int Type;
    /// <summary>Number of wishes that a member can publish in a day, of all types and qualities together. Only the highest number in the table counts.</summary>
    public int DailyNum;
    [RowId] public int Quality;
    /// <summary>Number of fragments or cards in a wish.</summary>
    public int Num;
    /// <summary>Number of likes after which the guild itself adds some fragments or cards.</summary>
    public int HelpNum;
    /// <summary>Rewards for liking a wish. For building cards, the game uses the rewards of hero fragments.</summary>
    public List<QuestReward> HelpAwardList;
    /// <summary>Rewards for giving fragments or cards to a wish. For building cards, the game uses the rewards of hero fragments.</summary>
    public List<QuestReward> GiftAwardList;
}
