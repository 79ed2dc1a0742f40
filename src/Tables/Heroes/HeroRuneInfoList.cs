namespace Vantor.Data.Scheme.Info;

/// <summary>Table of the runes, and of what is needed to use them.</summary>
[Table("HeroRune.txt")]
public sealed class HeroRuneInfoList
{
    /// <summary>The hero level from which runes can be used.</summary>
    public short OpenLv;
    /// <summary>Price for drawing a rune, in gems.</summary>
    public short ConsumeGem;
    [ItemId] public int ItemId;
    public int ItemNum;
    public Dictionary<int, HeroRuneInfo> _List;
}

public sealed class HeroRuneInfo
{
    [RowId] public int Id;
    /// <summary>Id that the rune keeps at all its levels.</summary>
    public int Mark;
    [TextId] public int NameId;
    [TextId] public int TextId;
    public int Lv;
    public int PowC;
    [RowOf(typeof(SkillInfoList))] public int SkillId;
    public int Hp;
    public int HpPer;
    public int Armor;
    public int ArmorPer;
    public int Atk;
    public int AtkPer;
    public int Icon;
    public List<QuestReward> UpLevelItem;
}
