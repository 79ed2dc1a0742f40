namespace Vantor.Data.Scheme.Info;

/// <summary>Table of the bonuses for wearing several pieces of the same suit. Nothing uses it yet.</summary>
[Table("Suit.txt")]
public sealed class SuitInfoList
{
    /// <summary>Keyed by suit id × 100000 + number of pieces worn.</summary>
    public Dictionary<int, SuitInfo> _List;
}

/// <summary>The bonus for a number of pieces of one suit.</summary>
public sealed class SuitInfo
{
    /// <summary>Id of the suit.</summary>
    public int Id;
    /// <summary>Number of pieces worn.</summary>
    public byte Number;
    [TextId] public int ExplainID;
    public int Hp;
    public int HpPercent;
    public int Atk;
    public int AtkPercent;
    public int Armor;
    public int ArmorPercent;
    public int Cooldown;
    public int CooldownPercent;
    public int Crit;
    public int CritPercent;
    public int Hit;
    public int HitPercent;
    public int Dodge;
    public int DodgePercent;
    public int Move;
    public int MovePercent;
}
