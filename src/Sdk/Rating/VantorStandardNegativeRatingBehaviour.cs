namespace Vantor.SDK;

/// <summary>Leads those who don't like the game to the form where they can say why.</summary>
public sealed class VantorStandardNegativeRatingBehaviour : VantorDialogBehaviour
{
    public const string Skin = "AppRatingStandardNegativeDialog";

    protected override string TAG => Skin;

    public void Show() => Show(Skin, Texts.GetString("AppRating_Feedback_Tip"), "AppRating_Feedback", "submitTip");
}
