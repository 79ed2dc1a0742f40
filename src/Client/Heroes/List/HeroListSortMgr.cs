using Vantor.Sys.Hero.Data;

namespace Vantor.UI.Role;

/// <summary>Finds and sorts the heroes of a list: first those whom the player can call, then his own, then the others.</summary>
public abstract class HeroListSortMgr
{
    private const long _otherRace = -9999;
    private const long _chosenRace = 1;

    public SortHeroType SortType { get; set; } = new();

    /// <summary>The heroes have changed.</summary>
    public abstract void Refresh();

    /// <summary>Sorted anew each time.</summary>
    public abstract List<SortHeroData> GetHeroData();

    /// <summary>Higher keys come first. A key of the hero's own counts whatever race is chosen.</summary>
    public long GetSortId(SortHeroData hero)
    {
        if (hero.HasSortId)
        {
            return hero.SortId;
        }
        var id = KeyOf(hero);
        return SortType.Race < 1 ? id : hero.aInfo.aHeroBaseInfo.Race == SortType.Race ? id + _chosenRace : _otherRace;
    }

    /// <summary>Among equals, those on guard come first.</summary>
    protected void SortHeroDataList(List<SortHeroData> heroes)
    {
        var keys = heroes.ToDictionary(static hero => hero, GetSortId);
        heroes.Sort((a, b) => (keys[b], b.aData.BaseId, a.aData.HeroId).CompareTo((keys[a], a.aData.BaseId, b.aData.HeroId)));
    }

    private long KeyOf(SortHeroData hero)
    {
        long id = hero.aData.StatusId switch
        {
            HeroData.EnoughFragments => 6000,
            HeroData.CardInBag => 5000,
            >= HeroData.Owned => 4000,
            HeroData.SomeFragments => 3000,
            _ => 1000,
        };
        for (var i = 0; i < SortType.TypeList.Count; i++)
        {
            id = (i == 0 ? id : id * 1000) + SortType.ValueOf(SortType.TypeList[i], hero);
        }
        return id;
    }
}
