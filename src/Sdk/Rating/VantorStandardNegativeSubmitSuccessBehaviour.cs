namespace Vantor.SDK;

/// <summary>The dialog that thanks the player for the feedback.</summary>
public sealed class VantorStandardNegativeSubmitSuccessBehaviour : VantorDialogBehaviour
{
    public const string Skin = "AppRatingStandardNegativeSubmitSuccessDialog";

    protected override string TAG => Skin;

    public void Show() => Show(Skin, Texts.GetString("AppRating_Feedback_Success_Tip"), confirmKey: "AppRating_Feedback_Success_Close", logName: "closeTip");
}
