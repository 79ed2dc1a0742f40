namespace Vantor.Data.Scheme.Info;

/// <summary>Table of what a hero needs for each level, by quality of the hero.</summary>
[Table("Exp.txt")]
public sealed class HeroExpInfoList
{
    /// <summary>Keyed by quality × 10000 + level.</summary>
    public Dictionary<int, HeroExpInfo> _List;
}

/// <summary>The price of one level for heroes of one quality.</summary>
public sealed class HeroExpInfo
{
    public byte Quality;
    /// <summary>The level that the hero reaches.</summary>
    public byte Lv;
    /// <summary>Amount of hero experience that the level costs.</summary>
    public int Exp;
    [Unread] public int TotalExp;
    /// <summary>Amount of crystal that the level costs.</summary>
    public int ResItemNum;
    [Unread] public int TotalRes;
    [Unread] public int ComPowUp;
    [Unread] public int ComPow;
    [Unread] public byte RankLimit;
    /// <summary>Amount of star dust that the level costs; 0 for none.</summary>
    public int Dust;
}
