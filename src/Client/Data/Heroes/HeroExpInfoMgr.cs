namespace Vantor.Data.Scheme.Mgr;

/// <summary>The design table of what a hero's levels cost, for each quality.</summary>
public sealed class HeroExpInfoMgr
{
    /// <summary>The table's keys are the quality times this number, plus the level.</summary>
    private const int _qualityKeyFactor = 10_000;

    public HeroExpInfoList _HeroExpInfoList = SchemeTable.Read<HeroExpInfoList>();

    /// <summary>Returns what it costs to raise a hero from the previous level to this one, or null.</summary>
    public HeroExpInfo? GetHeroExpInfo(int quality, int level) => _HeroExpInfoList._List.GetValueOrDefault((quality * _qualityKeyFactor) + level);
}
