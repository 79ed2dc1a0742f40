namespace Vantor.Data.Scheme.Info;

/// <summary>All items, and which of them are the fragment or the card of a hero.</summary>
[Table("Items.txt")]
public sealed class ItemInfoList
{
    public Dictionary<int, ItemInfo> _List;
    /// <summary>By hero id.</summary>
    public Dictionary<int, HeroFragment> HeroFragmentInfoList;
    /// <summary>By hero id.</summary>
    public Dictionary<int, HeroCard> HeroCardList;
}

public sealed class ItemInfo
{
    [RowId] public int Id;
    [TextId] public int NameId;
    [TextId] public int ExplainID;
    [TextId] public int Explain2ID;
    /// <summary>Decides what the values mean and how the texts are built: 6 a hero card, 24 a box that takes time to open.</summary>
    public byte SuperType;
    /// <summary>For a box: seconds to open it.</summary>
    public int value1;
    public int value2;
    /// <summary>For a box: its gift pack.</summary>
    public int value3;
    public int value4;
    public int value5;
    public int value6;
    /// <summary>An expedition stage.</summary>
    public int StageLimite;
    public byte Quality;
    /// <summary>The most that one cell of the bag holds.</summary>
    public int StackNum;
    /// <summary>The tab of the bag: 1 resources, 2 consumables, 3 other, 4 equipment.</summary>
    public byte TypeId;
    public int Icon;
    /// <summary>The order in the bag.</summary>
    public int SortList;
    public int HeroLvLimite;
    public List<QuestReward> GiftPackList;
    public sbyte ShowFlag;
}

public sealed class HeroFragment
{
    [ItemId] public int ItemId;
    public int Num;
    public byte StarId;
}

public sealed class HeroCard
{
    [ItemId] public int ItemId;
    public byte StarId;
}
