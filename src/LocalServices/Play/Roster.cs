using HeroMsg;
using Vantor.Sys.Hero;

namespace Vantor.LocalServices;

/// <summary>The player's heroes. A hero's id is the row in the table of heroes. No player has the same hero twice.</summary>
internal sealed class Roster(Session session)
{
    /// <summary>
    /// Whether the player has heroes, and all of them have the highest level. Heroes in the resonance crystal count with the level with which they fight.
    /// Guests don't count, because they can't be upgraded.
    /// </summary>
    public bool AreAllAtHighestLevel
    {
        get
        {
            var heroes = session.Player.Heroes;
            var ownHeroes = heroes.Data.Where(static hero => !hero.IsLimitHero).ToList();
            return ownHeroes.Count > 0 && ownHeroes.TrueForAll(hero =>
                HeroLevels.CostOf(session.Tables.Get<HeroExpInfoList>(), session.Tables.Get<HeroInfoList>()._List[hero.HeroId].Quality, heroes.LevelOf(hero) + 1) == null);
        }
    }

    /// <summary>Creates a new hero. Doesn't add the hero to a player.</summary>
    public static HERO_INFO CreateHero(int heroId) => new() { HeroId = heroId, Level = 1, Star = 1 };

    public bool Has(int heroId) => session.Player.Heroes.Data.Any(hero => hero.HeroId == heroId);

    /// <summary>Returns the part of the player's power that comes from the heroes.</summary>
    public long Power() => PowerOf(session.Player.Heroes, session.Tables);

    /// <summary>Returns the part of a player's power that comes from the heroes. Heroes who are missing in the tables after an update don't count.</summary>
    public static long PowerOf(MSG_DBSERVER_HEROINFO heroes, DesignTables tables) =>
        (long)heroes.Data.Where(hero => tables.Get<HeroInfoList>()._List.ContainsKey(hero.HeroId)).Sum(hero => ValuesOf(hero, heroes, tables).Power);

    /// <summary>Returns a hero's values, as stars, level, breakthroughs, rune and handbook determine them.</summary>
    private static HeroValues ValuesOf(HERO_INFO hero, MSG_DBSERVER_HEROINFO heroes, DesignTables tables)
    {
        var (level, breakLevel) = (heroes.LevelOf(hero), heroes.BreakLevelOf(hero));
        var breakRows = tables.Get<HeroBreakLvInfoList>()._List.GetValueOrDefault(hero.HeroId)?._List;
        var runes = tables.Get<HeroRuneInfoList>();
        var stars = tables.Get<HeroInfoList>()._List[hero.HeroId].StartInfoList;
        // If the table lacks the hero's latest breakthrough, the highest one in the table counts, as in the client.
        var latestBreak = breakLevel < 1 || breakRows is not { Count: > 0 } ? null : breakRows.GetValueOrDefault(breakLevel) ?? breakRows[breakRows.Keys.Max()];
        var handbookPage = tables.Get<HeroMapInfoList>()._HeroMapList.GetValueOrDefault(hero.HeroId);
        return new HeroValues(
            Star: stars[Math.Min(hero.Star, stars.Count) - 1],
            Level: level,
            Break: latestBreak,
            Rune: level >= runes.OpenLv ? runes._List.GetValueOrDefault(hero.RuneId) : null,
            Book: tables.Get<AllHeroMapInfoList>()._AllMapList.ElementAtOrDefault(heroes.HandhookLevel - 1),
            Page: hero.HeroHandhookLevel < 1 ? null : handbookPage?.LevelList.ElementAtOrDefault(hero.HeroHandhookLevel - 1));
    }

    /// <summary>
    /// Sets heroes aside that the tables no longer contain after an update. The player gets them back when the tables contain them again.
    /// </summary>
    public void SetAsideUnknownHeroes()
    {
        var known = session.Tables.Get<HeroInfoList>()._List;
        var heroes = session.Player.Heroes;
        var unknown = session.Player.UnknownHeroes;
        foreach (var hero in heroes.Data.Where(hero => !known.ContainsKey(hero.HeroId)).ToList())
        {
            session.Island.RemoveGuard(hero.HeroId); // the hero no longer guards a building
            heroes.Data.Remove(hero);
            unknown.Add(hero);
            if (heroes.SlotOf(hero.HeroId) is { } slot)
            {
                slot.HeroId = 0; // the hero's slot in the resonance crystal is free again
            }
        }
        heroes.Data.Add(unknown.Where(hero => known.ContainsKey(hero.HeroId)));
        unknown.RemoveAll(hero => known.ContainsKey(hero.HeroId));
    }

    /// <summary>Adds a new hero, and tells the client. If the player has this hero as a guest, the guest leaves.</summary>
    public void Add(int heroId)
    {
        Add(CreateHero(heroId));
        session.GuestHeroes.RemoveReplacedGuests();
    }

    /// <summary>Adds a hero with this data. Tells the client about the hero and the player's new power.</summary>
    public void Add(HERO_INFO hero)
    {
        session.Player.Heroes.Data.Add(hero);
        session.Send(new MSG_NOTICE_ADD_HERO { Data = { hero } });
        UpdateCrystalGuards();
        session.SendPower();
    }

    /// <summary>
    /// Updates which heroes guard the resonance crystal. To be called when the player gets a hero, and when the level or the stars of a hero change.
    /// </summary>
    public void UpdateCrystalGuards()
    {
        if (session.Player.Heroes.ChooseCrystalGuards() is { } change)
        {
            session.Send(change);
        }
    }

    /// <summary>
    /// Adds the hero of a card. If the player already has this hero, returns fragments instead, which the caller gives to the player.
    /// </summary>
    public IEnumerable<QuestReward> UseHeroCard(ItemInfo card)
    {
        var heroId = card.value1;
        if (Has(heroId))
        {
            return [new() { ItemId = card.value3, Num = card.value4 }]; // the fragments and their number
        }
        Add(heroId);
        return [];
    }
}
