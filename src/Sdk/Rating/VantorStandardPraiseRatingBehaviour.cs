namespace Vantor.SDK;

/// <summary>Leads those who like the game to its store.</summary>
public sealed class VantorStandardPraiseRatingBehaviour : VantorDialogBehaviour
{
    public const string Skin = "AppRatingStandardPraiseDialog";

    protected override string TAG => Skin;

    public void Show() => Show(Skin, Texts.GetString("AppRating_Rate_Tip"), "AppRating_Rate", "sumbitTip");
}
