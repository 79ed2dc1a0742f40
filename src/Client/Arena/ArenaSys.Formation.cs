using System.Text;
using Vantor.Sys.Hero;

namespace Vantor.Sys.Arena;

/// <content>
/// How the player last placed his heroes in the showdown: pairs of base and hero, "3,1001|5,1002|". The formation's screen writes them,
/// others only want to know who fights.
/// </content>
public sealed partial class ArenaSys
{
    /// <summary>The formation without heroes who have left the player. That is kept, once it is known whom he has.</summary>
    public string GetValidArenaBind(long userId)
    {
        var heroes = HeroSys.GetInstance();
        var (kept, formation) = (Settings.GetText(KeyOf(userId), ""), new StringBuilder());
        foreach (var (baseId, heroId) in PairsOf(kept))
        {
            formation.Append(formation.Length > 0 ? "|" : "").Append(heroes.GetHeroDataByHeroId(heroId) == null ? "" : $"{baseId},{heroId}");
        }
        if (heroes.GetHeroList().Count > 0 && formation.ToString() != kept)
        {
            Settings.SetText(KeyOf(userId), formation.ToString());
        }
        return formation.ToString();
    }

    /// <summary>Who stands where, in the order in which they were placed.</summary>
    public IEnumerable<(int BaseId, int HeroId)> GetFormation() => PairsOf(GetValidArenaBind(Player));

    public void SaveFormation(IEnumerable<(int BaseId, int HeroId)> places) =>
        Settings.SetText(KeyOf(Player), string.Concat(places.Select(static place => $"{place.BaseId},{place.HeroId}|")));

    /// <summary>Null while nobody has been placed.</summary>
    public List<int>? GetShowdownHeroList() => GetFormation().Select(static place => place.HeroId).ToList() is { Count: > 0 } heroes ? heroes : null;

    private static long Player => (long)PlayerSys.OwnId;

    private static string KeyOf(long userId) => $"ArenaBind_{userId}";

    /// <summary>What isn't a number counts as 0.</summary>
    private static IEnumerable<(int BaseId, int HeroId)> PairsOf(string formation)
    {
        foreach (var pair in formation.Split('|'))
        {
            if (pair.Split(',') is [var place, var hero])
            {
                yield return (int.TryParse(place, out var baseId) ? baseId : 0, int.TryParse(hero, out var heroId) ? heroId : 0);
            }
        }
    }
}
