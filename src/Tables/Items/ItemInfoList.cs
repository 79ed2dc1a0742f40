namespace Vantor.Data.Scheme.Info;

/// <summary>Table of all items, and of the fragment and the card that belong to each hero.</summary>
[Table("Items.txt")]
public sealed class ItemInfoList
{
    public Dictionary<int, ItemInfo> _List;
    /// <summary>Keyed by hero id.</summary>
    public Dictionary<int, HeroFragment> HeroFragmentInfoList;
    /// <summary>Keyed by hero id.</summary>
    public Dictionary<int, HeroCard> HeroCardList;
}

/// <summary>An item that players can have in their bags.</summary>
/// <remarks>
/// What the values 1 to 6 mean depends on the type. Their comments name the most common meanings, and content/data/Numbers.md lists all.
/// </remarks>
public sealed class ItemInfo
{
    [RowId] public int Id;
    [TextId] public int NameId;
    /// <summary>The short description.</summary>
    [TextId] public int ExplainID;
    /// <summary>The longer description, which some screens show instead.</summary>
    [TextId] public int Explain2ID;
    /// <summary>Type of the item. Determines what the values mean, and which of them the name and the description contain.</summary>
    public byte SuperType;
    /// <summary>For a box from a raid, the seconds that it takes to open; for a hero card, the hero's id.</summary>
    public int value1;
    /// <summary>For a resource, the amount; for something to sell, the price; for echo stones, how many give one hero card.</summary>
    public int value2;
    /// <summary>For a box from a raid, the id of its contents in <see cref="GiftInfoList"/>.</summary>
    public int value3;
    /// <summary>For a box with random items, the player level that it needs; for a fragment, how many make a hero.</summary>
    public int value4;
    /// <summary>For an item that brings some hours of production, the resource that is produced.</summary>
    public int value5;
    /// <summary>Not set in any item yet.</summary>
    public int value6;
    /// <summary>The expedition stage that the player must have won to use the item; 0 for none.</summary>
    public int StageLimite;
    /// <summary>1 common, 2 rare, 3 epic, 4 legendary. 5 and 6 are even higher.</summary>
    public byte Quality;
    /// <summary>Maximum number of these items in one cell of the bag.</summary>
    public int StackNum;
    /// <summary>The tab of the bag that contains the item: 1 resources, 2 consumables, 3 other, 4 equipment. 5 is for building cards, which the bag doesn't show.</summary>
    public byte TypeId;
    public int Icon;
    /// <summary>Sort order in the bag. Items with higher values come first.</summary>
    public int SortList;
    /// <summary>For a rune, the level that one of the player's heroes must have before the rune can be used.</summary>
    public int HeroLvLimite;
    /// <summary>For a box with a choice, the rewards from which the player chooses one.</summary>
    public List<QuestReward> GiftPackList;
    /// <summary>1 if the bag shows the item.</summary>
    public sbyte ShowFlag;
}

/// <summary>The fragments from which a hero can be made.</summary>
public sealed class HeroFragment
{
    [ItemId] public int ItemId;
    /// <summary>Number of fragments needed for the hero, as the client shows it. The server uses the fragment's <see cref="ItemInfo.value4"/>.</summary>
    public int Num;
    [Unread] public byte StarId;
}

/// <summary>The card that becomes a hero when it is used.</summary>
public sealed class HeroCard
{
    [ItemId] public int ItemId;
    [Unread] public byte StarId;
}
