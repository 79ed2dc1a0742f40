using Vantor.Sys.Hero.Data;

namespace Vantor.Sys.Hero;

/// <summary>What heroes gain from their races.</summary>
/// <param name="races">Of the team's heroes.</param>
public sealed class RaceRelationShip(IEnumerable<int> races) : TeamRaces(races, HeroInfoMgr.GetRaceRelationshipInfo)
{
    /// <summary>Of the player's own heroes.</summary>
    public static RaceRelationShip Of(IEnumerable<int> heroes) =>
        new(heroes.Select(HeroSys.GetInstance().GetHeroDataByHeroId).OfType<HeroData>().Select(HeroMapSys.RaceOf).Where(static race => race > 0));
}
