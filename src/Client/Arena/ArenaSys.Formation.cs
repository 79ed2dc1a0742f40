using System.Text;
using Vantor.Sys.Hero;

namespace Vantor.Sys.Arena;

/// <content>
/// The part that stores the player's last formation in the showdown, an arena where heroes fight heroes. A base is a place on which a hero stands. The
/// formation is stored as pairs of base id and hero id, such as "3,1001|5,1002|".
/// </content>
public sealed partial class ArenaSys
{
    /// <summary>
    /// Removes heroes whom the player no longer has from the stored formation, which the name calls ArenaBind, and returns the rest. Before the player's
    /// heroes are loaded, returns an empty text and keeps the stored formation.
    /// </summary>
    public string GetValidArenaBind(long userId)
    {
        var heroes = HeroSys.GetInstance();
        var (stored, formation) = (Settings.GetText(SettingNameOf(userId), ""), new StringBuilder());
        foreach (var (baseId, heroId) in ParseFormation(stored))
        {
            // A missing hero leaves an empty pair, which ParseFormation skips.
            formation.Append(formation.Length > 0 ? "|" : "").Append(heroes.GetHeroDataByHeroId(heroId) == null ? "" : $"{baseId},{heroId}");
        }
        if (heroes.GetHeroList().Count > 0 && formation.ToString() != stored)
        {
            Settings.SetText(SettingNameOf(userId), formation.ToString());
        }
        return formation.ToString();
    }

    /// <summary>Returns the stored formation: the heroes and the bases on which they stand.</summary>
    public IEnumerable<(int BaseId, int HeroId)> GetFormation() => ParseFormation(GetValidArenaBind(OwnId));

    public void SaveFormation(IEnumerable<(int BaseId, int HeroId)> heroes) =>
        Settings.SetText(SettingNameOf(OwnId), string.Concat(heroes.Select(static pair => $"{pair.BaseId},{pair.HeroId}|")));

    /// <summary>Returns the ids of the heroes in the stored formation; null if there are none.</summary>
    public List<int>? GetShowdownHeroList() => GetFormation().Select(static pair => pair.HeroId).ToList() is { Count: > 0 } heroes ? heroes : null;

    private static long OwnId => (long)PlayerSys.OwnId;

    private static string SettingNameOf(long userId) => $"ArenaBind_{userId}";

    /// <summary>Parses a formation. Ids that aren't numbers are read as 0.</summary>
    private static IEnumerable<(int BaseId, int HeroId)> ParseFormation(string formation)
    {
        foreach (var pair in formation.Split('|'))
        {
            if (pair.Split(',') is [var baseText, var heroText])
            {
                yield return (int.TryParse(baseText, out var baseId) ? baseId : 0, int.TryParse(heroText, out var heroId) ? heroId : 0);
            }
        }
    }
}
