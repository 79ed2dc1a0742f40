using Vantor.Sys.Hero.Data;

namespace Vantor.UI.Role;

/// <summary>Finds and sorts the heroes of a list: first those that the player can get now, then those of the player, then the others.</summary>
public abstract class HeroListSortMgr
{
    /// <summary>The sort key of heroes whose race isn't selected, so that they come last.</summary>
    private const long _otherRaceKey = -9999;

    /// <summary>Added to the sort keys of all heroes of the selected race. Their order would be the same without it.</summary>
    private const long _selectedRaceBonus = 1;

    public SortHeroType SortType { get; set; } = new();

    /// <summary>Discards the cached heroes. Must be called after the player's heroes have changed.</summary>
    public abstract void Refresh();

    /// <summary>Returns the heroes, sorted anew on each call.</summary>
    public abstract List<SortHeroData> GetHeroData();

    /// <summary>Returns the sort key of an entry; higher keys come first.</summary>
    public long GetSortId(SortHeroData hero)
    {
        if (hero.HasSortId) // a fixed key; nothing sets one so far
        {
            return hero.SortId;
        }
        var key = KeyOf(hero);
        if (SortType.Race < 1)
        {
            return key;
        }
        return hero.aInfo.aHeroBaseInfo.Race == SortType.Race ? key + _selectedRaceBonus : _otherRaceKey;
    }

    /// <summary>Sorts heroes by their keys. Among equal keys, heroes that guard a building come first.</summary>
    protected void SortHeroDataList(List<SortHeroData> heroes)
    {
        var keys = heroes.ToDictionary(static hero => hero, GetSortId);
        heroes.Sort((a, b) => (keys[b], b.aData.BaseId, a.aData.HeroId).CompareTo((keys[a], a.aData.BaseId, b.aData.HeroId)));
    }

    private long KeyOf(SortHeroData hero)
    {
        long key = hero.aData.StatusId switch
        {
            HeroData.EnoughFragments => 6000,
            HeroData.HeroItemInBag => 5000,
            >= HeroData.Owned => 4000,
            HeroData.SomeFragments => 3000,
            _ => 1000,
        };
        // Each criterion after the first is appended as three digits.
        for (var i = 0; i < SortType.TypeList.Count; i++)
        {
            key = (i == 0 ? key : key * 1000) + SortType.ValueOf(SortType.TypeList[i], hero);
        }
        return key;
    }
}
