namespace Vantor.SDK;

/// <summary>The app store in which the game is sold and rated.</summary>
public sealed record VantorDistributorAppStore(string Name, string BundleId, string WebURL)
{
    public void OpenStore() => App.OpenLink(WebURL);

    /// <summary>Asks the player whether to open the store. Returns whether the player has agreed.</summary>
    public Task<bool> OpenStoreWithConfirmation()
    {
        var answer = new TaskCompletionSource<bool>();
        var question = VantorScreen.Open<VantorMinimizedRatingBehaviour>(VantorMinimizedRatingBehaviour.Skin);
        question.AppStoreName = Name;
        question.ConfirmAction = () =>
        {
            OpenStore();
            answer.TrySetResult(true);
        };
        question.CancelAction = () => answer.TrySetResult(false);
        question.Show();
        return answer.Task;
    }
}
