namespace Vantor.UI.Compents.Hero;

/// <summary>The icon of a race.</summary>
public sealed class RaceCtrl : HeroAttributeCtrl_Base
{
    /// <param name="id">Number of the race; below 0 for none.</param>
    public override void Show(int id)
    {
        _Id = id;
        ShowImage(id < 0 ? null : UIResourcesMgr.GetInstance().GetHeroRaceIcon(id));
    }
}
