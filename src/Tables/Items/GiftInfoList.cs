namespace Vantor.Data.Scheme.Info;

/// <summary>Table of the contents of reward boxes, such as those won in raids.</summary>
[Table("Gift.txt")]
public sealed class GiftInfoList
{
    /// <summary>Keyed by the item id of the box.</summary>
    public Dictionary<int, GiftInfo> _List;
}

/// <summary>The contents of a reward box.</summary>
public sealed class GiftInfo
{
    [RowId] public int Id;
    /// <summary>The raid tier that is shown on the box, from 1.</summary>
    public int ArenaLv;
    /// <summary>Cards that are drawn at random.</summary>
    public List<Card> Content;
    /// <summary>Resources and items that are always in the box. Resources have negative item ids.</summary>
    public List<DropInfo> ResContent;
}

/// <summary>Cards in a reward box, which are chosen at random.</summary>
public sealed class Card
{
    /// <summary>Kind of the cards: 0 any, 1 any heroes, 2 rare, 3 epic, 4 legendary heroes, 5 buildings. The local servers only support 1 and 5.</summary>
    public int CardType;
    /// <summary>Number of times that a card is chosen at random. The same card can be chosen more than once.</summary>
    public int Kind;
    /// <summary>Number of cards that the player gets in all. Each choice can bring several copies of a card.</summary>
    public int TotalNum;
}
