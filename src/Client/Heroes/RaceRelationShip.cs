using Vantor.Sys.Hero.Data;

namespace Vantor.Sys.Hero;

/// <summary>The bonuses that a group of the player's heroes gets for its races.</summary>
public sealed partial class RaceRelationShip
{
    /// <summary>Ids of the heroes in the group.</summary>
    private readonly List<int> HeroList = [];

    /// <summary>The cached bonuses of the group; null after a change, until they are needed again.</summary>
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

    /// <summary>Adds a hero that guards a building now, or removes a hero that no longer guards one.</summary>
    public void ResetHeroBase(HeroData hero)
    {
        if (hero.BaseId > 0)
        {
            AddHero(hero.HeroId);
            return;
        }
        RemoveHero(hero.HeroId);
    }

    /// <summary>Returns the level of a type of bonus. It is 0 if no hero counts for this bonus, and -1 if too few do.</summary>
    /// <param name="type"><see cref="TeamRaces.SameRaceBonus"/> or <see cref="TeamRaces.ShadowBonus"/>.</param>
    public int GetRelationId(int type) => CreateRelationInfo().GetRelationId(type);

    /// <summary>Returns the number of heroes of a race.</summary>
    public int GetBindCount(int race) => CreateRelationInfo().GetBindCount(race);

    private TeamRaces CreateRelationInfo() => _races ??= new(
        HeroList.Select(HeroSys.GetInstance().GetHeroDataByHeroId).OfType<HeroData>().Select(HeroMapSys.RaceOf).Where(static race => race > 0),
        HeroInfoMgr.GetRaceRelationshipInfo);
}
