namespace Vantor.SDK;

/// <summary>The dialog that asks whether the player likes the game.</summary>
public sealed class VantorStandardRatingBehaviour : VantorScreen
{
    public const string Skin = "AppRatingStandardDialog";

    public Action? LikeAction { get; set; }

    public Action? UnlikeAction { get; set; }

    protected override string TAG => Skin;

    public void Show()
    {
        // The last argument is the text's name in the log.
        Write($"{Skin}.Text", Texts.GetString("AppRating_If_Like"), "titleTip");
        Write($"{Skin}.Like", Texts.GetString("AppRating_Like"), "likeTip");
        Write($"{Skin}.Unlike", Texts.GetString("AppRating_Unlike"), "unlikeTip");
        CloseOnClick($"{Skin}.Like", () => LikeAction?.Invoke());
        CloseOnClick($"{Skin}.Unlike", () => UnlikeAction?.Invoke());
        CloseOnClick($"{Skin}.Close");
    }
}
