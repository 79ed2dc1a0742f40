namespace Vantor.SDK;

/// <summary>The dialog that thanks the player for the feedback.</summary>
public sealed class VantorStandardNegativeSubmitSuccessBehaviour : VantorDialogBehaviour
{
    public const string Skin = "AppRatingStandardNegativeSubmitSuccessDialog";

    protected override string TAG => Skin;

    public void Show() => Show(Skin, Texts.GetString("AppRating_Feedback_Success_Tip"), confirm: "AppRating_Feedback_Success_Close", role: "closeTip");
}
