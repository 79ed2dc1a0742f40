namespace Vantor.Data.Scheme.Info;

/// <summary>
/// Table of the heroes' breakthroughs: steps at certain hero levels that bring bonuses and talents. The price of a breakthrough is part of the next hero
/// level's price.
/// </summary>
[Table("BreakLv.txt")]
public sealed class HeroBreakLvInfoList
{
    /// <summary>Keyed by hero id.</summary>
    public Dictionary<int, BreakLvInfoList> _List;
}

/// <summary>The breakthroughs of one hero.</summary>
public sealed class BreakLvInfoList
{
    /// <summary>Keyed by break level: the hero's level at which the breakthrough is due, such as 20.</summary>
    public Dictionary<int, BreakLvInfo> _List;
}

/// <summary>A breakthrough: its bonuses and talents, which replace those of the previous one.</summary>
/// <remarks>In battles, the hero gets the bonuses again for each talent: a breakthrough with two talents doubles them.</remarks>
public sealed class BreakLvInfo
{
    /// <summary>By how much the breakthrough's talents raise the hero's power: 300 for 3%.</summary>
    public int TalentPowC;
    /// <summary>Added to the hero's attack.</summary>
    public int AtkAdd;
    /// <summary>Added to the hero's armour.</summary>
    public int ArmorAdd;
    /// <summary>Added to the hero's health.</summary>
    public int HpAdd;
    [Unread] public List<BreakLvResInfo> UnLockResList;
    [Unread] public List<BreakLvItemInfo> UnLockItemList;
    public List<BreakTalentItem> TalentList;
    /// <summary>Id of the talent that the hero gets later, shown as a preview; 0 for none.</summary>
    public int LockTalent;
}

/// <summary>A resource that a breakthrough costs. Not used.</summary>
public sealed class BreakLvResInfo
{
    public byte ResourceType;
    public int Num;
}

/// <summary>An item that a breakthrough costs. Not used.</summary>
public sealed class BreakLvItemInfo
{
    [ItemId] public int ItemId;
    public int ItemNum;
}

/// <summary>A talent that a hero gets with a breakthrough.</summary>
public sealed class BreakTalentItem
{
    /// <summary>Id of the talent in <see cref="SkillInfoList"/>.</summary>
    [RowOf(typeof(SkillInfoList))] public int TalentId;
    /// <summary>Sent to the battle rules, which ignore it.</summary>
    public byte TalentType;
    /// <summary>Whether the list of the hero's breakthroughs describes the talent.</summary>
    public bool ShowFlag;
}
