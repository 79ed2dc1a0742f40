namespace Vantor.Sys.Hero;

/// <summary>What the player's heroes gain from their races.</summary>
/// <param name="races">Of the team's heroes.</param>
public sealed class RaceRelationShip(IEnumerable<int> races) : TeamRaces(races, HeroInfoMgr.GetRaceRelationshipInfo)
{
    public static RaceRelationShip Of(IEnumerable<HeroData> team) =>
        new(team.Select(static hero => (int)(SchemeMgr.singleton.GetHeroInfoMgr().GetHeroBaseInfo(hero.HeroId)?.Race ?? 0)));
}
