namespace Vantor.SDK;

/// <summary>Hears what could be better: some words, and one to five stars.</summary>
public sealed class VantorStandardNegativeSubmitRatingBehaviour : VantorScreen
{
    public const string Skin = "AppRatingStandardNegativeSubmitDialog";

    private const int _mostStars = 5;

    private readonly TaskCompletionSource<bool> _result = new();
    private int _rate;

    /// <param name="submit">Gets stars and words, and says whether they have arrived. Until then the form stays.</param>
    /// <returns>False if the player thinks better of it.</returns>
    public Task<bool> Show(Func<int, string, Task<bool>> submit)
    {
        Write($"{Skin}.Title", Texts.GetString("AppRating_Feedback"));
        Write($"{Skin}.Info", Texts.GetString("AppRating_Feedback_Score"));
        Write($"{Skin}.Confirm", Texts.GetString("AppRating_Feedback_Confirm"));
        OnClick($"{Skin}.Close", () => End(false));
        OnClick($"{Skin}.Confirm", () => Submit(submit).Forget());
        for (var star = 1; star <= _mostStars; star++)
        {
            var chosen = star;
            OnClick($"{Skin}.Rating{star}", () => Rate(chosen));
        }
        Rate(0);
        return _result.Task;
    }

    private void Rate(int stars)
    {
        _rate = stars;
        for (var star = 1; star <= _mostStars; star++)
        {
            Show($"{Skin}.Star{star}", star <= stars);
        }
    }

    private async Task Submit(Func<int, string, Task<bool>> submit)
    {
        var content = Find($"{Skin}.TextView")!.GetComponent<InputField>()!.Text.Trim();
        if (_rate > 0 && content != "" && await submit(_rate, content))
        {
            End(true);
        }
    }

    private void End(bool isSubmitted)
    {
        _result.TrySetResult(isSubmitted);
        Close();
    }
}
