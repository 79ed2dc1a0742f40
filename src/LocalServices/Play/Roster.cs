using HeroMsg;
using Vantor.Sys.Hero;

namespace Vantor.LocalServices;

/// <summary>The player's heroes.</summary>
internal sealed class Roster(Session session)
{
    public static HERO_INFO Recruit(int heroId) => new() { HeroId = heroId, Level = 1, Star = 1 };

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
        var (level, broken) = (heroes.LevelOf(hero), heroes.BreakOf(hero));
        var breaks = tables.Get<HeroBreakLvInfoList>()._List.GetValueOrDefault(hero.HeroId)?._List;
        var runes = tables.Get<HeroRuneInfoList>();
        var stars = tables.Get<HeroInfoList>()._List[hero.HeroId].StartInfoList;
        return new HeroValues(
            stars[Math.Min(hero.Star, stars.Count) - 1],
            level,
            broken < 1 || breaks is not { Count: > 0 } ? null : breaks.GetValueOrDefault(broken) ?? breaks[breaks.Keys.Max()],
            level >= runes.OpenLv ? runes._List.GetValueOrDefault(hero.RuneId) : null,
            tables.Get<AllHeroMapInfoList>()._AllMapList.ElementAtOrDefault(heroes.HandhookLevel - 1),
            hero.HeroHandhookLevel < 1 ? null : tables.Get<HeroMapInfoList>()._HeroMapList.GetValueOrDefault(hero.HeroId)?.LevelList.ElementAtOrDefault(hero.HeroHandhookLevel - 1));
    }

    /// <summary>Sets heroes aside who are missing in the tables after an update. They return as soon as the tables have them again.</summary>
    public void PartFromUnknown()
    {
        var known = session.Tables.Get<HeroInfoList>()._List;
        var heroes = session.Player.Heroes;
        var away = session.Player.UnknownHeroes;
        foreach (var hero in heroes.Data.Where(hero => !known.ContainsKey(hero.HeroId)).ToList())
        {
            session.Home.Leave(hero.HeroId);
            heroes.Data.Remove(hero);
            away.Add(hero);
            if (heroes.PlaceOf(hero.HeroId) is { } slot)
            {
                slot.HeroId = 0;
            }
        }
        heroes.Data.Add(away.Where(hero => known.ContainsKey(hero.HeroId)));
        away.RemoveAll(hero => known.ContainsKey(hero.HeroId));
    }

    /// <summary>Adds a new hero, and tells the client.</summary>
    public void Add(int heroId) => Add(Recruit(heroId));

    public void Add(HERO_INFO hero)
    {
        session.Player.Heroes.Data.Add(hero);
        session.Send(new MSG_NOTICE_ADD_HERO { Data = { hero } });
        TellGuards();
        session.TellPower();
    }

    /// <summary>Updates the guards of the crystal. To be called after everything that can change who the strongest heroes are.</summary>
    public void TellGuards()
    {
        if (session.Player.Heroes.ChooseGuards() is { } news)
        {
            session.Send(news);
        }
    }

    /// <summary>Uses the card of a hero. Returns fragments if the player already has this hero.</summary>
    public IEnumerable<QuestReward> Welcome(ItemInfo card)
    {
        if (Has(card.value1))
        {
            return [new() { ItemId = card.value3, Num = card.value4 }];
        }
        Add(card.value1);
        return [];
    }
}
