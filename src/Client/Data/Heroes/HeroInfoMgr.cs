using System.Diagnostics.CodeAnalysis;
using Vantor.Sys.Hero;

namespace Vantor.Data.Scheme.Mgr;

/// <summary>
/// The design tables of heroes, monsters and soldiers, and of their races. The bonus that a team gets for its races is called a relationship in the code.
/// </summary>
public sealed partial class HeroInfoMgr
{
    private static RaceDamageInfoList? _RaceDamageInfoList;
    private static RaceRelationshipInfoList? _RaceRelationshipInfoList;

    /// <summary>The heroes, monsters and soldiers. Empty until the game has loaded them.</summary>
    public HeroInfoList aHeroInfoList = SchemeTable.CreateEmpty<HeroInfoList>();

    private Dictionary<int, List<HeroBaseInfo>>? TypeList;

    /// <summary>Discards the static tables of the races, so that they are read again.</summary>
    public HeroInfoMgr()
    {
        _RaceDamageInfoList = null;
        _RaceRelationshipInfoList = null;
    }

    public HeroBaseInfo? GetHeroBaseInfo(int HeroId) => aHeroInfoList._List.GetValueOrDefault(HeroId);

    /// <summary>Looks for a hero. Returns false if there is none with this id.</summary>
    public bool EnsureHero(int HeroId, [NotNullWhen(true)] out HeroBaseInfo? info) => aHeroInfoList._List.TryGetValue(HeroId, out info);

    public Dictionary<int, HeroBaseInfo> GetHeroList() => aHeroInfoList._List;

    /// <summary>Returns a hero with a number of stars, or null below 1 star. For an unknown hero, the records in the result are null.</summary>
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

    /// <summary>Returns the lowest number of stars with which a hero has this skill; 0 if there is none.</summary>
    public int GetHeroStarIdBySkill(int HeroId, int SkillId) =>
        GetHeroBaseInfo(HeroId)?.StartInfoList.Find(star => star.Skill == SkillId)?.Star ?? 0;

    public void InitTypeList() =>
        TypeList ??= aHeroInfoList._List.Values.GroupBy(hero => (int)hero.Type).ToDictionary(type => type.Key, type => type.ToList());

    public List<HeroBaseInfo>? GetHeroInfoListByType(HeroType type)
    {
        InitTypeList();
        return TypeList!.GetValueOrDefault((int)type);
    }

    /// <summary>Returns the record of a guest hero, who stays with the player for a limited time; null for other heroes.</summary>
    public LimitHeroInfo2? GetLimitHeroInfo2(int HeroId) => aHeroInfoList._LimitList.GetValueOrDefault(HeroId);

    /// <summary>Returns the id of the real hero for whom a guest hero stands; 0 if the hero isn't a guest.</summary>
    public int GetRealHeroId(int HeroId) => GetLimitHeroInfo2(HeroId)?.RealHero ?? 0;

    /// <summary>Returns the real hero of a guest hero, or the first guest hero of a real one. Returns 0 if there is none.</summary>
    public int GetSameHero(int HeroId) =>
        GetLimitHeroInfo2(HeroId)?.RealHero ?? aHeroInfoList._LimitList.FirstOrDefault(limited => limited.Value.RealHero == HeroId).Key;

    /// <summary>Returns how much damage each race does to the others.</summary>
    public static List<RaceDamageInfo>? GetAllRaceDamageInfos() => (_RaceDamageInfoList ??= SchemeTable.Find<RaceDamageInfoList>())?._List;

    /// <summary>
    /// Returns the race bonuses that teams can get. Type 1 depends on the two most frequent races of the team, type 2 on its heroes of the shadow race.
    /// </summary>
    public static Dictionary<int, RaceRelationshipInfo> GetAllRaceRelationshipInfo() =>
        (_RaceRelationshipInfoList ??= SchemeTable.Read<RaceRelationshipInfoList>())._List;

    /// <summary>Returns a type of race bonus with its levels, or null.</summary>
    public static RaceRelationshipInfo? GetRaceRelationshipInfo(byte type) => GetAllRaceRelationshipInfo().GetValueOrDefault(type);

    /// <summary>Returns a level of a race bonus, or null.</summary>
    public static RaceRelationshipLevelInfo? GetRaceRelationshipLevelInfo(byte type, int level) =>
        GetRaceRelationshipInfo(type)?.LevelList.Find(info => info.Level == level);

    /// <summary>Returns the ids of the buffs that a team gets for the races of its heroes.</summary>
    /// <param name="sameRaceLevel">Level of the bonus for heroes of the same race; below 1 for none.</param>
    /// <param name="shadowLevel">Level of the bonus for heroes of the shadow race. Ignored if the team has the other bonus.</param>
    public static List<int> GetAllRaceBuffId(int sameRaceLevel, int shadowLevel)
    {
        if (sameRaceLevel >= 1)
        {
            return GetRaceRelationshipLevelInfo(TeamRaces.SameRaceBonus, sameRaceLevel) is { } reached ? [reached.Buff1, reached.Buff2] : [];
        }
        var levels = GetRaceRelationshipInfo(TeamRaces.ShadowBonus)?.LevelList ?? [];
        return [.. levels.Where(info => info.Level <= shadowLevel).Select(info => info.Buff1)]; // each level adds a buff
    }
}
