namespace Vantor.Data.Scheme.Info;

/// <summary>Table of the contents of gift packs.</summary>
[Table("Gift.txt")]
public sealed class GiftInfoList
{
    /// <summary>Keyed by the item id of the gift pack.</summary>
    public Dictionary<int, GiftInfo> _List;
}

/// <summary>The contents of a gift pack.</summary>
public sealed class GiftInfo
{
    [RowId] public int Id;
    /// <summary>The class in raids that is shown on the gift pack, from 1.</summary>
    public int ArenaLv;
    /// <summary>Cards that are drawn at random.</summary>
    public List<Card> Content;
    /// <summary>Resources and items that are always in the gift pack. Resources have negative item ids.</summary>
    public List<DropInfo> ResContent;
}

/// <summary>Cards in a gift pack, which are chosen at random.</summary>
public sealed class Card
{
    /// <summary>1 for fragments of heroes; any other value for cards of buildings.</summary>
    public int CardType;
    /// <summary>Number of times that a card is chosen at random. The same card can be chosen more than once.</summary>
    public int Kind;
    /// <summary>Number of cards that the player gets in all. Each choice can bring several copies of a card.</summary>
    public int TotalNum;
}
