namespace Vantor.SDK;

/// <summary>The dialog that offers the app store to players who like the game.</summary>
public sealed class VantorStandardPraiseRatingBehaviour : VantorDialogBehaviour
{
    public const string Skin = "AppRatingStandardPraiseDialog";

    protected override string TAG => Skin;

    public void Show() => Show(Skin, Texts.GetString("AppRating_Rate_Tip"), confirm: "AppRating_Rate", role: "sumbitTip"); // role: the caption's name in the log
}
