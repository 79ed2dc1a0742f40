using Vantor.Sys.Hero;

namespace Vantor.Sys.Arena;

/// <content>
/// How the player last placed his heroes in the showdown: pairs of base and hero, "3,1001|5,1002|". The formation's screen writes them,
/// others only want to know who fights.
/// </content>
public sealed partial class ArenaSys
{
    /// <summary>By base: the hero who stands there. Those who have left the player are left out.</summary>
    public Dictionary<int, int> GetValidArenaBind()
    {
        var formation = new Dictionary<int, int>();
        foreach (var pair in Settings.GetText(FormationKey, "").Split('|'))
        {
            if (pair.Split(',') is [var place, var hero] && int.TryParse(place, out var baseId) && int.TryParse(hero, out var heroId) &&
                HeroSys.GetInstance().GetHeroDataByHeroId(heroId) != null)
            {
                formation[baseId] = heroId;
            }
        }
        return formation;
    }

    public void SaveFormation(IEnumerable<(int BaseId, int HeroId)> places) =>
        Settings.SetText(FormationKey, string.Concat(places.Select(static place => $"{place.BaseId},{place.HeroId}|")));

    /// <summary>Null while nobody has been placed.</summary>
    public List<int>? GetShowdownHeroList() => GetValidArenaBind() is { Count: > 0 } formation ? [.. formation.Values] : null;

    private static string FormationKey => $"ArenaBind_{PlayerSys.GetInstance().GetUserId()}";
}
