namespace Vantor.SDK;

/// <summary>The dialog that asks players who like the game to rate it in the app store.</summary>
public sealed class VantorStandardPraiseRatingBehaviour : VantorDialogBehaviour
{
    public const string Skin = "AppRatingStandardPraiseDialog";

    protected override string TAG => Skin;

    // "sumbitTip" is misspelt on purpose: programs that read the log may search for it.
    public void Show() => Show(Skin, Texts.GetString("AppRating_Rate_Tip"), confirmKey: "AppRating_Rate", logName: "sumbitTip");
}
