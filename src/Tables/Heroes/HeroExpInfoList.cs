namespace Vantor.Data.Scheme.Info;

/// <summary>Table of what a hero needs for each level, by quality of the hero.</summary>
[Table("Exp.txt")]
public sealed class HeroExpInfoList
{
    /// <summary>Keyed by quality × 10000 + level.</summary>
    public Dictionary<int, HeroExpInfo> _List;
}

public sealed class HeroExpInfo
{
    public byte Quality;
    public byte Lv;
    public int Exp;
    public int TotalExp;
    /// <summary>Amount of crystal that the level costs.</summary>
    public int ResItemNum;
    public int TotalRes;
    public int ComPowUp;
    public int ComPow;
    public byte RankLimit;
    /// <summary>Amount of star dust that the level costs.</summary>
    public int Dust;
}
