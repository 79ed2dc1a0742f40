namespace Vantor.UI.Compents.Hero;

/// <content>Ready for use, called by nothing yet.</content>
public sealed partial class HeroRaceRelationCtrl
{
    /// <summary>The icon that is shown.</summary>
    public int GetLvId() => _Id;

    /// <summary>One more hero of the player belongs to those who are shown.</summary>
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
