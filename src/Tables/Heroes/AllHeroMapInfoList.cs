namespace Vantor.Data.Scheme.Info;

/// <summary>The collection book as a whole: what each of its levels asks for and gives.</summary>
[Table("AllHeroMap.txt")]
public sealed class AllHeroMapInfoList
{
    /// <summary>Level 1 first.</summary>
    public List<AllHeroMapInfo> _AllMapList;
}

public sealed class AllHeroMapInfo
{
    /// <summary>Experience needed for the level.</summary>
    public int MapNum;
    public int Hp;
    /// <summary>Hundredths of a percent, like the others that end in "Per".</summary>
    public int HpPer;
    public int Atk;
    public int AtkPer;
    public int Armor;
    public int ArmorPer;
    public List<QuestReward> Items;
}
