using HeroMsg;

namespace Vantor.LocalServices;

/// <summary>The player's heroes.</summary>
internal sealed class Roster(Session session)
{
    public static HERO_INFO Recruit(int heroId) => new() { HeroId = heroId, Level = 1, Star = 1 };

    public bool Has(int heroId) => session.Player.Heroes.Data.Any(hero => hero.HeroId == heroId);

    /// <summary>Adds a new hero and tells it.</summary>
    public void Add(int heroId)
    {
        var hero = Recruit(heroId);
        session.Player.Heroes.Data.Add(hero);
        session.Send(new MSG_NOTICE_ADD_HERO { Data = { hero } });
    }
}
