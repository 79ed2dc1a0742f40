namespace Vantor.UI.Compents.Hero;

/// <content>These members are ready for use, but nothing calls them yet.</content>
public sealed partial class HeroSmallCtrl
{
    /// <summary>
    /// Highlights the hero's race if the hero counts towards the bonus for heroes of the same race. The code calls this bonus race relationship.
    /// </summary>
    public void EnableRaceShip(bool countsForBonus) =>
        Controls!.Get<Image>("Image_Race").Color = countsForBonus ? UITools.GetInstance().CreateColorByHex("#fff376") : Color.White;
}
