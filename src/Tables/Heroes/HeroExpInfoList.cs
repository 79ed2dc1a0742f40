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
    public int ResItemNum;
    public int TotalRes;
    public int ComPowUp;
    public int ComPow;
    public byte RankLimit;
    public int Dust;
}
