using HeroMsg;

namespace Vantor.LocalServices;

/// <summary>
/// The resonance crystal. The five heroes with the highest levels are its guards. Heroes in its slots fight with the lowest level among the guards.
/// </summary>
internal static class Resonance
{
    private const int _guardCount = 5;

    /// <summary>Returns the level with which a hero fights.</summary>
    public static int LevelOf(this MSG_DBSERVER_HEROINFO heroes, HERO_INFO hero) => heroes.LevelSourceOf(hero).Level;

    /// <summary>Returns the level of a hero's last breakthrough; 0 for none. For a hero in a slot, the weakest guard's breakthrough counts.</summary>
    public static int BreakLevelOf(this MSG_DBSERVER_HEROINFO heroes, HERO_INFO hero) => heroes.LevelSourceOf(hero).BreakLevel;

    /// <summary>Returns a hero's slot in the crystal, or null.</summary>
    public static RESONANCE_SLOT? SlotOf(this MSG_DBSERVER_HEROINFO heroes, int heroId) =>
        heroes.ResonanceSlotData.FirstOrDefault(slot => slot.HeroId == heroId);

    /// <summary>
    /// Makes the heroes with the highest levels guards of the crystal. A new guard's slot becomes free. Returns the change for the client, or null if
    /// there is none.
    /// </summary>
    public static MSG_NOTICE_UPDATE_CRYSTAL_GUARD? ChooseCrystalGuards(this MSG_DBSERVER_HEROINFO heroes)
    {
        var guards = heroes.Data.Where(static hero => !hero.IsLimitHero) // without guest heroes, who only stay for some days
            .OrderByDescending(static hero => hero.Level).ThenByDescending(static hero => hero.Star).ThenBy(static hero => hero.HeroId)
            .Take(_guardCount).Select(static hero => hero.HeroId).ToList();
        if (guards.Order().SequenceEqual(heroes.CrystalGuardHeroId.Order()))
        {
            return null;
        }
        heroes.CrystalGuardHeroId.Clear();
        heroes.CrystalGuardHeroId.Add(guards);
        var change = new MSG_NOTICE_UPDATE_CRYSTAL_GUARD { CrystalGuardHeroId = { guards } };
        foreach (var slot in heroes.ResonanceSlotData.Where(slot => guards.Contains(slot.HeroId)))
        {
            change.RemoveResonanceSlotHeroId.Add(slot.HeroId);
            slot.HeroId = 0;
            slot.Cd = 0; // the slot can be used again at once
        }
        return change;
    }

    /// <summary>Returns the hero whose level counts when a hero fights.</summary>
    private static HERO_INFO LevelSourceOf(this MSG_DBSERVER_HEROINFO heroes, HERO_INFO hero) => heroes.SlotOf(hero.HeroId) == null ? hero
        : heroes.Data.Where(other => heroes.CrystalGuardHeroId.Contains(other.HeroId))
            .OrderBy(static guard => guard.Level).ThenBy(static guard => guard.BreakLevel).FirstOrDefault() ?? hero;
}
