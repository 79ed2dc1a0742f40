namespace Vantor.Data.Scheme.Info;

/// <summary>Table of the cards in the guild's divination, with the rewards of each card.</summary>
[Table("divination.txt")]
public sealed class DivinationInfoList
{
    public Dictionary<int, DivinationInfo> _List;
}

/// <summary>A card of the guild's divination, with its rewards.</summary>
public sealed class DivinationInfo
{
    [RowId] public int CardId;
    /// <summary>Id of the hero whose picture the card shows.</summary>
    [RowOf(typeof(HeroInfoList))] public int Icon;
    public byte Quality;
    /// <summary>Text id of the card's name.</summary>
    [TextId] public int Desc1;
    /// <summary>Text id of the description.</summary>
    [TextId] public int Desc2;
    /// <summary>The items that the player gets.</summary>
    public List<QuestReward> Reward;
    /// <summary>The resources that the player gets.</summary>
    public List<QuestReward> Res;
    /// <summary>The funds that the guild gets.</summary>
    public List<QuestReward> GuildRes;
}
