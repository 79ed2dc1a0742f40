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
    /// <summary>The cards in the gift pack.</summary>
    public List<Card> Content;
    /// <summary>The resources in the gift pack.</summary>
    public List<DropInfo> ResContent;
}

/// <summary>Cards in a gift pack, which are chosen at random.</summary>
public sealed class Card
{
    /// <summary>1 for cards of heroes; any other value for cards of buildings.</summary>
    public int CardType;
    /// <summary>Number of draws. The same card can be drawn more than once.</summary>
    public int Kind;
    /// <summary>Number of all cards together.</summary>
    public int TotalNum;
}
