namespace Vantor.UI.Compents.Hero;

/// <content>These members are ready for use, but nothing calls them yet.</content>
public sealed partial class HeroRaceRelationCtrl
{
    /// <summary>Returns the id of the icon that is shown.</summary>
    public int GetLvId() => _Id;

    /// <summary>Adds a hero to the group whose race bonus is shown.</summary>
    public void AddHero(int HeroId)
    {
        aRaceRelationShip.AddHero(HeroId);
        ShowRelation();
    }

    public void RemoveHero(int HeroId)
    {
        aRaceRelationShip.RemoveHero(HeroId);
        ShowRelation();
    }
}
