using Vantor.Sys.Hero.Data;

namespace Vantor.Sys.Hero;

/// <summary>What some of the player's heroes gain from their races. Among equally frequent races the one that came first leads.</summary>
public sealed class RaceRelationShip
{
    private readonly List<int> HeroList = [];

    /// <summary>Null after a change, until somebody asks.</summary>
    private TeamRaces? _races;

    public void Clear()
    {
        HeroList.Clear();
        _races = null;
    }

    public void InitHeroList(IEnumerable<int> heroes)
    {
        Clear();
        HeroList.AddRange(heroes);
    }

    public void AddHero(int HeroId)
    {
        HeroList.Add(HeroId);
        _races = null;
    }

    public void RemoveHero(int HeroId)
    {
        HeroList.Remove(HeroId);
        _races = null;
    }

    /// <summary>A hero has gone on guard, or off it.</summary>
    public void ResetHeroBase(HeroData hero)
    {
        if (hero.BaseId > 0)
        {
            AddHero(hero.HeroId);
            return;
        }
        RemoveHero(hero.HeroId);
    }

    /// <summary>The level that they have reached in a type of relationship: -1 for none, 0 if nobody counts for it.</summary>
    public int GetRelationId(int type) => CreateRelationInfo().GetRelationId(type);

    /// <summary>How many of them are of a race.</summary>
    public int GetBindCount(int race) => CreateRelationInfo().GetBindCount(race);

    /// <summary>The races that lead among them.</summary>
    public (int Main, int Second) GetBindRace() => CreateRelationInfo().BindRace;

    /// <summary>How many of either the level wants that they have reached.</summary>
    public (int Main, int Second) GetBindRace_Num() => CreateRelationInfo().BindRace2;

    private TeamRaces CreateRelationInfo() => _races ??= new(
        HeroList.Select(HeroSys.GetInstance().GetHeroDataByHeroId).OfType<HeroData>().Select(HeroMapSys.RaceOf).Where(static race => race > 0),
        HeroInfoMgr.GetRaceRelationshipInfo);
}
