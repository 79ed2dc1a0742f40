namespace Vantor.Data.Scheme.Mgr;

/// <summary>The handbook of collected heroes: its levels for each hero, and those of the whole book.</summary>
public sealed class HeroMapMgr
{
    public HeroMapInfoList _HeroMapList = SchemeTable.Read<HeroMapInfoList>();
    public AllHeroMapInfoList _AllHeroMapInfoList = SchemeTable.Read<AllHeroMapInfoList>();

    public HeroMapInfoList GetHeroMapInfoList() => _HeroMapList;

    public AllHeroMapInfoList GetAllHeroMapInfoList() => _AllHeroMapInfoList;

    /// <summary>Levels begin at 1; lower ones count as 1.</summary>
    public HeroMapLevelInfo? GetHeroMapLevelInfo(int HeroId, int Level) =>
        _HeroMapList._HeroMapList.GetValueOrDefault(HeroId)?.LevelList.ElementAtOrDefault(Math.Max(Level - 1, 0));

    /// <summary>Before the first level the book gives nothing; above the last there is null.</summary>
    public AllHeroMapInfo? GetAllHeroMapInfo(int Level) =>
        Level < 1 ? new AllHeroMapInfo() : _AllHeroMapInfoList._AllMapList.ElementAtOrDefault(Level - 1);

    /// <summary>The points that a level takes; without such a level, those of the last.</summary>
    public int GetHeroMapExpCount(int Level)
    {
        var levels = _AllHeroMapInfoList._AllMapList;
        return (levels.ElementAtOrDefault(Level - 1) ?? levels.LastOrDefault())?.MapNum ?? 0;
    }
}
