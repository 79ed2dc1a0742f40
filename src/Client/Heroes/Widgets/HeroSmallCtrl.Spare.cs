namespace Vantor.UI.Compents.Hero;

/// <content>Ready for use, called by nothing yet.</content>
public sealed partial class HeroSmallCtrl
{
    /// <summary>Sets whether the hero's race is marked as helping the guards.</summary>
    public void EnableRaceShip(bool helps) => Controls!.Get<Image>("Image_Race").Color = helps ? UITools.GetInstance().CreateColorByHex("#fff376") : Color.White;
}
