namespace Vantor.Data.Scheme.Info;

/// <summary>Table of the contents of gift packs.</summary>
[Table("Gift.txt")]
public sealed class GiftInfoList
{
    public Dictionary<int, GiftInfo> _List;
}

public sealed class GiftInfo
{
    [RowId] public int Id;
    /// <summary>The arena level that is shown on the gift pack.</summary>
    public int ArenaLv;
    public List<Card> Content;
    public List<DropInfo> ResContent;
}

public sealed class Card
{
    public int CardType;
    public int Kind;
    public int TotalNum;
}
