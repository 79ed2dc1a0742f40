using HeroMsg;

namespace Vantor.LocalServices;

/// <summary>The resonance: heroes who have a place in it fight with the level of the lowest of the five guards.</summary>
internal static class Resonance
{
    private const int _guardCount = 5;

    public static int LevelOf(this MSG_DBSERVER_HEROINFO heroes, HERO_INFO hero) => heroes.LeaderOf(hero).Level;

    public static int BreakOf(this MSG_DBSERVER_HEROINFO heroes, HERO_INFO hero) => heroes.LeaderOf(hero).BreakLevel;

    public static RESONANCE_SLOT? PlaceOf(this MSG_DBSERVER_HEROINFO heroes, int heroId) =>
        heroes.ResonanceSlotData.FirstOrDefault(slot => slot.HeroId == heroId);

    /// <summary>
    /// Makes the heroes with the highest levels guards of the crystal. A new guard loses his place in the resonance. Returns null if nothing changes.
    /// </summary>
    public static MSG_NOTICE_UPDATE_CRYSTAL_GUARD? ChooseGuards(this MSG_DBSERVER_HEROINFO heroes)
    {
        var guards = heroes.Data.Where(static hero => !hero.IsLimitHero)
            .OrderByDescending(static hero => hero.Level).ThenByDescending(static hero => hero.Star).ThenBy(static hero => hero.HeroId)
            .Take(_guardCount).Select(static hero => hero.HeroId).ToList();
        if (guards.Order().SequenceEqual(heroes.CrystalGuardHeroId.Order()))
        {
            return null;
        }
        heroes.CrystalGuardHeroId.Clear();
        heroes.CrystalGuardHeroId.Add(guards);
        var news = new MSG_NOTICE_UPDATE_CRYSTAL_GUARD { CrystalGuardHeroId = { guards } };
        foreach (var slot in heroes.ResonanceSlotData.Where(slot => guards.Contains(slot.HeroId)))
        {
            news.RemoveResonanceSlotHeroId.Add(slot.HeroId);
            slot.HeroId = 0;
            slot.Cd = 0;
        }
        return news;
    }

    private static HERO_INFO LeaderOf(this MSG_DBSERVER_HEROINFO heroes, HERO_INFO hero) => heroes.PlaceOf(hero.HeroId) == null ? hero
        : heroes.Data.Where(other => heroes.CrystalGuardHeroId.Contains(other.HeroId))
            .OrderBy(static guard => guard.Level).ThenBy(static guard => guard.BreakLevel).FirstOrDefault() ?? hero;
}
