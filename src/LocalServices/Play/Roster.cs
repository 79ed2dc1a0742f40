using HeroMsg;
using Vantor.Sys.Hero;

namespace Vantor.LocalServices;

/// <summary>The player's heroes.</summary>
internal sealed class Roster(Session session)
{
    public static HERO_INFO Recruit(int heroId) => new() { HeroId = heroId, Level = 1, Star = 1 };

    public bool Has(int heroId) => session.Player.Heroes.Data.Any(hero => hero.HeroId == heroId);

    public long Power() => PowerOf(session.Player.Heroes, session.Tables);

    /// <summary>What heroes add to their player's power, by their levels, stars and runes, their pages in the handbook and the book itself.</summary>
    public static long PowerOf(MSG_DBSERVER_HEROINFO heroes, DesignTables tables) => heroes.Data.Sum(hero =>
    {
        const int qualityKey = 10_000;
        var row = tables.Get<HeroInfoList>()._List[hero.HeroId];
        var level = tables.Get<HeroExpInfoList>()._List.GetValueOrDefault((row.Quality * qualityKey) + heroes.LevelOf(hero));
        return (long)row.StartInfoList[hero.Star - 1].ComPow + (level?.ComPow ?? 0) + PowerOfHandbook(hero, heroes, tables) + PowerOfRune(hero, heroes, tables);
    });

    private static long PowerOfHandbook(HERO_INFO hero, MSG_DBSERVER_HEROINFO heroes, DesignTables tables)
    {
        var page = hero.HeroHandhookLevel < 1 ? null : tables.Get<HeroMapInfoList>()._HeroMapList.GetValueOrDefault(hero.HeroId)?.LevelList.ElementAtOrDefault(hero.HeroHandhookLevel - 1);
        var book = tables.Get<AllHeroMapInfoList>()._AllMapList.ElementAtOrDefault(heroes.HandhookLevel - 1);
        return (long)HeroWorth.Of(page?.Hp ?? 0, page?.Atk ?? 0, page?.Armor ?? 0) + (long)HeroWorth.Of(book?.Hp ?? 0, book?.Atk ?? 0, book?.Armor ?? 0);
    }

    private static long PowerOfRune(HERO_INFO hero, MSG_DBSERVER_HEROINFO heroes, DesignTables tables)
    {
        var runes = tables.Get<HeroRuneInfoList>();
        return heroes.LevelOf(hero) >= runes.OpenLv && runes._List.GetValueOrDefault(hero.RuneId) is { } rune ? (long)HeroWorth.Of(rune.Hp, rune.Atk, rune.Armor) : 0;
    }

    /// <summary>Adds a new hero and tells it.</summary>
    public void Add(int heroId) => Add(Recruit(heroId));

    public void Add(HERO_INFO hero)
    {
        session.Player.Heroes.Data.Add(hero);
        session.Send(new MSG_NOTICE_ADD_HERO { Data = { hero } });
        TellGuards();
        session.TellPower();
    }

    /// <summary>To be called after whatever changes who is strongest.</summary>
    public void TellGuards()
    {
        if (session.Player.Heroes.ChooseGuards() is { } news)
        {
            session.Send(news);
        }
    }

    /// <summary>Uses the card of a hero. One who is there already leaves fragments instead.</summary>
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
