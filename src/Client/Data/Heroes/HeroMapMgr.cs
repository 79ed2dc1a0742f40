namespace Vantor.Data.Scheme.Mgr;

/// <summary>The design tables of the handbook of collected heroes: the levels of each hero, and those of the whole book.</summary>
public sealed class HeroMapMgr
{
    public HeroMapInfoList _HeroMapList = SchemeTable.Read<HeroMapInfoList>();
    public AllHeroMapInfoList _AllHeroMapInfoList = SchemeTable.Read<AllHeroMapInfoList>();

    /// <summary>Returns the table of the heroes' pages in the handbook.</summary>
    public HeroMapInfoList GetHeroMapInfoList() => _HeroMapList;

    /// <summary>Returns the table of the handbook's own levels.</summary>
    public AllHeroMapInfoList GetAllHeroMapInfoList() => _AllHeroMapInfoList;

    /// <summary>Returns a hero's level in the book, or null if there is no such level. A level below 1 counts as 1.</summary>
    public HeroMapLevelInfo? GetHeroMapLevelInfo(int HeroId, int Level) =>
        _HeroMapList._HeroMapList.GetValueOrDefault(HeroId)?.LevelList.ElementAtOrDefault(Math.Max(Level - 1, 0));

    /// <summary>Returns a level of the whole book. Below level 1 its values are empty; above the last level it is null.</summary>
    public AllHeroMapInfo? GetAllHeroMapInfo(int Level) =>
        Level < 1 ? new AllHeroMapInfo() : _AllHeroMapInfoList._AllMapList.ElementAtOrDefault(Level - 1);

    /// <summary>Returns the experience that a level of the book requires. For a missing level, returns that of the last one.</summary>
    public int GetHeroMapExpCount(int Level)
    {
        var levels = _AllHeroMapInfoList._AllMapList;
        return (levels.ElementAtOrDefault(Level - 1) ?? levels.LastOrDefault())?.MapNum ?? 0;
    }
}
