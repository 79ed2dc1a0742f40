using System.Diagnostics.CodeAnalysis;

namespace Vantor.Data.Scheme.Mgr;

/// <summary>Heroes, monsters and soldiers, and what their races mean to each other.</summary>
public sealed partial class HeroInfoMgr
{
    /// <summary>The kind of relationship whose steps add up; of the other only the reached step counts.</summary>
    private const byte _addingUp = 2;

    private static RaceDamageInfoList? _RaceDamageInfoList;
    private static RaceRelationshipInfoList? _RaceRelationshipInfoList;

    public HeroInfoList aHeroInfoList = SchemeTable.Empty<HeroInfoList>();

    private Dictionary<int, List<HeroBaseInfo>>? TypeList;
    private Dictionary<int, List<HeroBaseInfo>>? JobList;

    /// <summary>A new manager comes with new tables, also of the races.</summary>
    public HeroInfoMgr()
    {
        _RaceDamageInfoList = null;
        _RaceRelationshipInfoList = null;
    }

    public HeroBaseInfo? GetHeroBaseInfo(int HeroId) => aHeroInfoList._List.GetValueOrDefault(HeroId);

    public bool EnsureHero(int HeroId, [NotNullWhen(true)] out HeroBaseInfo? info) => aHeroInfoList._List.TryGetValue(HeroId, out info);

    public Dictionary<int, HeroBaseInfo> GetHeroList() => aHeroInfoList._List;

    /// <summary>
    /// Null for a star below 1; an unknown hero gives an object without records. A star that the hero can't have counts as
    /// his highest.
    /// </summary>
    public HeroInfo? GetHeroInfo(int HeroId, int Star)
    {
        if (Star < 1)
        {
            return null;
        }
        var hero = GetHeroBaseInfo(HeroId);
        var stars = hero?.StartInfoList ?? [];
        return new HeroInfo { aHeroBaseInfo = hero!, aHeroStarInfo = (stars.ElementAtOrDefault(Star - 1) ?? stars.LastOrDefault())! };
    }

    /// <summary>The star at which a hero has this skill, or 0.</summary>
    public int GetHeroStarIdBySkill(int HeroId, int SkillId) =>
        GetHeroBaseInfo(HeroId)?.StartInfoList.Find(star => star.Skill == SkillId)?.Star ?? 0;

    public void InitTypeList() =>
        TypeList ??= aHeroInfoList._List.Values.GroupBy(hero => (int)hero.Type).ToDictionary(type => type.Key, type => type.ToList());

    public List<HeroBaseInfo>? GetHeroInfoListByType(HeroType type)
    {
        InitTypeList();
        return TypeList!.GetValueOrDefault((int)type);
    }

    /// <summary>The heroes that a player can own; job 0 stands for all jobs.</summary>
    public List<HeroBaseInfo>? GetHeroInfoListByJob(int job)
    {
        InitJobList();
        return JobList!.GetValueOrDefault(job);
    }

    public LimitHeroInfo2? GetLimitHeroInfo2(int HeroId) => aHeroInfoList._LimitList.GetValueOrDefault(HeroId);

    /// <summary>The hero for whom a limited one stands, or 0.</summary>
    public int GetRealHeroId(int HeroId) => GetLimitHeroInfo2(HeroId)?.RealHero ?? 0;

    /// <summary>The real hero of a limited one, or the first limited hero of a real one, or 0.</summary>
    public int GetSameHero(int HeroId) =>
        GetLimitHeroInfo2(HeroId)?.RealHero ?? aHeroInfoList._LimitList.FirstOrDefault(limited => limited.Value.RealHero == HeroId).Key;

    public static List<RaceDamageInfo>? GetAllRaceDamageInfos() => (_RaceDamageInfoList ??= SchemeTable.Find<RaceDamageInfoList>())?._List;

    public static Dictionary<int, RaceRelationshipInfo> GetAllRaceRelationshipInfo() =>
        (_RaceRelationshipInfoList ??= SchemeTable.Read<RaceRelationshipInfoList>())._List;

    public static RaceRelationshipInfo? GetRaceRelationshipInfo(byte type) => GetAllRaceRelationshipInfo().GetValueOrDefault(type);

    public static RaceRelationshipLevelInfo? GetRaceRelationshipLevelInfo(byte type, int level) =>
        GetRaceRelationshipInfo(type)?.LevelList.Find(info => info.Level == level);

    /// <summary>The buffs of a team whose races stand in these levels of the two relationships. The first goes before the second.</summary>
    public static List<int> GetAllRaceBuffId(int level1, int level2)
    {
        if (level1 >= 1)
        {
            return GetRaceRelationshipLevelInfo(1, level1) is { } reached ? [reached.Buff1, reached.Buff2] : [];
        }
        var levels = GetRaceRelationshipInfo(_addingUp)?.LevelList ?? [];
        return [.. levels.Where(info => info.Level <= level2).Select(info => info.Buff1)];
    }

    private void InitJobList()
    {
        if (JobList != null)
        {
            return;
        }
        var army = GetHeroInfoListByType(HeroType.HT_ARMY) ?? [];
        JobList = army.GroupBy(hero => (int)hero.Job2).ToDictionary(job => job.Key, job => job.ToList());
        JobList[0] = army;
    }
}
