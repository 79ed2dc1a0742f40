namespace Vantor.Data.Scheme.Info;

/// <summary>Table of the runes, and of what is needed to use them.</summary>
[Table("HeroRune.txt")]
public sealed class HeroRuneInfoList
{
    /// <summary>The hero level from which runes can be used.</summary>
    public short OpenLv;
    /// <summary>Price in gems for exchanging a hero's rune for another one.</summary>
    public short ConsumeGem;
    /// <summary>Id of the item that a hero's first rune costs.</summary>
    [ItemId] public int ItemId;
    /// <summary>Number of items with this <see cref="ItemId"/> that a hero's first rune costs.</summary>
    public int ItemNum;
    public Dictionary<int, HeroRuneInfo> _List;
}

/// <summary>A rune at one level.</summary>
public sealed class HeroRuneInfo
{
    [RowId] public int Id;
    /// <summary>Id that the rune keeps at all its levels.</summary>
    public int Mark;
    [TextId] public int NameId;
    /// <summary>Text id of the description.</summary>
    [TextId] public int TextId;
    public int Lv;
    /// <summary>Bonus to the hero's power, in ten-thousandths.</summary>
    public int PowC;
    [RowOf(typeof(SkillInfoList))] public int SkillId;
    /// <summary>Added to the health.</summary>
    public int Hp;
    /// <summary>Bonus to health, in ten-thousandths.</summary>
    public int HpPer;
    /// <summary>Added to the armour.</summary>
    public int Armor;
    /// <summary>Bonus to armour, in ten-thousandths.</summary>
    public int ArmorPer;
    /// <summary>Added to the attack.</summary>
    public int Atk;
    /// <summary>Bonus to attack, in ten-thousandths.</summary>
    public int AtkPer;
    public int Icon;
    /// <summary>Items that the upgrade to this level costs.</summary>
    public List<QuestReward> UpLevelItem;
}
