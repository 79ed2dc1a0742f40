namespace Vantor.SDK;

/// <summary>The feedback form for players who don't like the game. The caller checks the input, sends it, and closes the form afterwards.</summary>
public sealed class VantorStandardNegativeSubmitRatingBehaviour : VantorScreen
{
    public const string Skin = "AppRatingStandardNegativeSubmitDialog";

    private const int _maxStars = 5;

    public Action? ConfirmAction { get; set; }

    /// <summary>Number of selected stars; 0 for none.</summary>
    public int Rate { get; private set; }

    protected override string TAG => Skin;

    private InputField Content => Find($"{Skin}.TextView")!.GetComponent<InputField>()!;

    public string GetContent() => Content.Text;

    public void Show()
    {
        // The last argument is the text's name in the log.
        Write($"{Skin}.Title", Texts.GetString("AppRating_Feedback"), "titleTip");
        Write($"{Skin}.Info", Texts.GetString("AppRating_Feedback_Score"), "scoreTip");
        Write($"{Skin}.Confirm", Texts.GetString("AppRating_Feedback_Confirm"), "submitTip");
        OnClick($"{Skin}.Confirm", () => ConfirmAction?.Invoke());
        CloseOnClick($"{Skin}.Close");
        for (var star = 1; star <= _maxStars; star++)
        {
            var chosen = star;
            OnClick($"{Skin}.Rating{star}", () => Choose(chosen));
        }
        Choose(0);
        Content.Text = "";
    }

    private void Choose(int stars)
    {
        Rate = stars;
        for (var star = 1; star <= _maxStars; star++)
        {
            Show($"{Skin}.Star{star}", star <= stars);
        }
    }
}
