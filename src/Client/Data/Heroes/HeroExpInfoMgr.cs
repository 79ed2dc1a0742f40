using Vantor.Sys.Hero;

namespace Vantor.Data.Scheme.Mgr;

/// <summary>The design table of what a hero's levels cost, for each quality.</summary>
public sealed class HeroExpInfoMgr
{
    public HeroExpInfoList _HeroExpInfoList = SchemeTable.Read<HeroExpInfoList>();

    /// <summary>Returns what it costs to raise a hero from the previous level to this one, or null.</summary>
    public HeroExpInfo? GetHeroExpInfo(int quality, int level) => HeroLevels.CostOf(_HeroExpInfoList, quality, level);
}
