namespace Vantor.SDK;

/// <summary>The dialog that offers the feedback form to players who don't like the game.</summary>
public sealed class VantorStandardNegativeRatingBehaviour : VantorDialogBehaviour
{
    public const string Skin = "AppRatingStandardNegativeDialog";

    protected override string TAG => Skin;

    public void Show() => Show(Skin, Texts.GetString("AppRating_Feedback_Tip"), confirmKey: "AppRating_Feedback", logName: "submitTip");
}
