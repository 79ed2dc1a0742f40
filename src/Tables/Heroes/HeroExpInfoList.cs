namespace Vantor.Data.Scheme.Info;

/// <summary>What a hero needs for each level, by quality.</summary>
[Table("Exp.txt")]
public sealed class HeroExpInfoList
{
    /// <summary>By quality × 10000 + level.</summary>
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
