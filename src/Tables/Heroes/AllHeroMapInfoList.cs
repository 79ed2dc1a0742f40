namespace Vantor.Data.Scheme.Info;

/// <summary>Table of the hero handbook's levels: what each level requires, and what it gives to all heroes.</summary>
[Table("AllHeroMap.txt")]
public sealed class AllHeroMapInfoList
{
    /// <summary>The levels, starting with level 1.</summary>
    public List<AllHeroMapInfo> _AllMapList;
}

/// <summary>A level of the hero handbook. Its bonuses replace those of the previous level.</summary>
public sealed class AllHeroMapInfo
{
    /// <summary>Total experience with which the handbook reaches the level.</summary>
    public int MapNum;
    /// <summary>Added to the health of all heroes.</summary>
    public int Hp;
    /// <summary>Bonus to health, in ten-thousandths.</summary>
    public int HpPer;
    /// <summary>Added to the attack of all heroes.</summary>
    public int Atk;
    /// <summary>Bonus to attack, in ten-thousandths.</summary>
    public int AtkPer;
    /// <summary>Added to the armour of all heroes.</summary>
    public int Armor;
    /// <summary>Bonus to armour, in ten-thousandths.</summary>
    public int ArmorPer;
    /// <summary>Rewards for reaching the level.</summary>
    public List<QuestReward> Items;
}
