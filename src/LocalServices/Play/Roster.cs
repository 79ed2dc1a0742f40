using HeroMsg;
using Vantor.Sys.Hero;

namespace Vantor.LocalServices;

/// <summary>The player's heroes.</summary>
internal sealed class Roster(Session session)
{
    /// <summary>Creates a new hero. Doesn't add the hero to a player.</summary>
    public static HERO_INFO CreateHero(int heroId) => new() { HeroId = heroId, Level = 1, Star = 1 };

    public bool Has(int heroId) => session.Player.Heroes.Data.Any(hero => hero.HeroId == heroId);

    public long Power() => PowerOf(session.Player.Heroes, session.Tables);

    /// <summary>
    /// Returns the power that heroes add to their player's, computed exactly from the tables. Heroes who are missing there after an update don't
    /// count.
    /// </summary>
    public static long PowerOf(MSG_DBSERVER_HEROINFO heroes, DesignTables tables) =>
        (long)heroes.Data.Where(hero => tables.Get<HeroInfoList>()._List.ContainsKey(hero.HeroId)).Sum(hero => ValuesOf(hero, heroes, tables).Power);

    private static HeroValues ValuesOf(HERO_INFO hero, MSG_DBSERVER_HEROINFO heroes, DesignTables tables)
    {
        var (level, breakLevel) = (heroes.LevelOf(hero), heroes.BreakOf(hero));
        var breakRows = tables.Get<HeroBreakLvInfoList>()._List.GetValueOrDefault(hero.HeroId)?._List;
        var runes = tables.Get<HeroRuneInfoList>();
        var stars = tables.Get<HeroInfoList>()._List[hero.HeroId].StartInfoList;
        return new HeroValues(
            stars[Math.Min(hero.Star, stars.Count) - 1],
            level,
            breakLevel < 1 || breakRows is not { Count: > 0 } ? null : breakRows.GetValueOrDefault(breakLevel) ?? breakRows[breakRows.Keys.Max()],
            level >= runes.OpenLv ? runes._List.GetValueOrDefault(hero.RuneId) : null,
            tables.Get<AllHeroMapInfoList>()._AllMapList.ElementAtOrDefault(heroes.HandhookLevel - 1),
            hero.HeroHandhookLevel < 1 ? null : tables.Get<HeroMapInfoList>()._HeroMapList.GetValueOrDefault(hero.HeroId)?.LevelList.ElementAtOrDefault(hero.HeroHandhookLevel - 1));
    }

    /// <summary>
    /// Takes heroes from the player whom the tables no longer contain after an update. Gives them back when the tables contain them again.
    /// </summary>
    public void SetAsideUnknownHeroes()
    {
        var known = session.Tables.Get<HeroInfoList>()._List;
        var heroes = session.Player.Heroes;
        var unknown = session.Player.UnknownHeroes;
        foreach (var hero in heroes.Data.Where(hero => !known.ContainsKey(hero.HeroId)).ToList())
        {
            session.Island.RemoveGuard(hero.HeroId);
            heroes.Data.Remove(hero);
            unknown.Add(hero);
            if (heroes.SlotOf(hero.HeroId) is { } slot)
            {
                slot.HeroId = 0;
            }
        }
        heroes.Data.Add(unknown.Where(hero => known.ContainsKey(hero.HeroId)));
        unknown.RemoveAll(hero => known.ContainsKey(hero.HeroId));
    }

    /// <summary>Adds a new hero, and tells the client. A guest who stands for this hero leaves.</summary>
    public void Add(int heroId)
    {
        Add(CreateHero(heroId));
        session.GuestHeroes.RemoveReplacedGuests();
    }

    public void Add(HERO_INFO hero)
    {
        session.Player.Heroes.Data.Add(hero);
        session.Send(new MSG_NOTICE_ADD_HERO { Data = { hero } });
        UpdateGuards();
        session.TellPower();
    }

    /// <summary>
    /// Updates the guards of the resonance: the five strongest heroes, whose level others share. To be called after everything that can change who these
    /// are.
    /// </summary>
    public void UpdateGuards()
    {
        if (session.Player.Heroes.ChooseGuards() is { } change)
        {
            session.Send(change);
        }
    }

    /// <summary>Adds the hero of a card. If the player already has this hero, returns fragments instead, which the caller gives to the player.</summary>
    public IEnumerable<QuestReward> UseHeroCard(ItemInfo card)
    {
        if (Has(card.value1))
        {
            return [new() { ItemId = card.value3, Num = card.value4 }];
        }
        Add(card.value1);
        return [];
    }
}
