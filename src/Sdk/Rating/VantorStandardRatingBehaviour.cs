namespace Vantor.SDK;

/// <summary>Asks whether the player likes the game.</summary>
public sealed class VantorStandardRatingBehaviour : VantorScreen
{
    public const string Skin = "AppRatingStandardDialog";

    public Action? LikeAction { get; set; }

    public Action? UnlikeAction { get; set; }

    public void Show()
    {
        Write($"{Skin}.Text", Texts.GetString("AppRating_If_Like"));
        Write($"{Skin}.Like", Texts.GetString("AppRating_Like"));
        Write($"{Skin}.Unlike", Texts.GetString("AppRating_Unlike"));
        CloseWith($"{Skin}.Like", () => LikeAction?.Invoke());
        CloseWith($"{Skin}.Unlike", () => UnlikeAction?.Invoke());
        CloseWith($"{Skin}.Close");
    }
}
