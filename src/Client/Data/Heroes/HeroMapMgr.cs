namespace Vantor.Data.Scheme.Mgr;

/// <summary>The design tables of the hero handbook: the levels of each hero's page, and the levels of the whole handbook.</summary>
public sealed class HeroMapMgr
{
    public HeroMapInfoList _HeroMapList = SchemeTable.Read<HeroMapInfoList>();
    public AllHeroMapInfoList _AllHeroMapInfoList = SchemeTable.Read<AllHeroMapInfoList>();

    /// <summary>Returns the table of the heroes' pages in the handbook.</summary>
    public HeroMapInfoList GetHeroMapInfoList() => _HeroMapList;

    /// <summary>Returns the table of the handbook's own levels.</summary>
    public AllHeroMapInfoList GetAllHeroMapInfoList() => _AllHeroMapInfoList;

    /// <summary>Returns a level of a hero's page, or null. A level below 1 counts as 1.</summary>
    public HeroMapLevelInfo? GetHeroMapLevelInfo(int HeroId, int Level) =>
        _HeroMapList._HeroMapList.GetValueOrDefault(HeroId)?.LevelList.ElementAtOrDefault(Math.Max(Level - 1, 0));

    /// <summary>Returns a level of the whole handbook. Below level 1, all bonuses are 0. Above the last level, returns null.</summary>
    public AllHeroMapInfo? GetAllHeroMapInfo(int Level) =>
        Level < 1 ? new AllHeroMapInfo() : _AllHeroMapInfoList._AllMapList.ElementAtOrDefault(Level - 1);

    /// <summary>Returns the total experience with which the handbook reaches a level.</summary>
    public int GetHeroMapExpCount(int Level)
    {
        var levels = _AllHeroMapInfoList._AllMapList;
        return (levels.ElementAtOrDefault(Level - 1) ?? levels.LastOrDefault())?.MapNum ?? 0;
    }
}
