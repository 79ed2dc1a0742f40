namespace Vantor.SDK;

/// <summary>Carries out the player's answer to the question "Do you like the game?", which the caller asks.</summary>
public sealed class VantorStandardAppRating
{
    private readonly VantorDistributorAppStore _distributorAppStore;
    private readonly ReportInfoService _service;

    internal VantorStandardAppRating(VantorDistributorAppStore distributorAppStore, ReportInfoService service) => (_distributorAppStore, _service) = (distributorAppStore, service);

    /// <summary>Opens the app store, for a player who likes the game.</summary>
    public void Like() => _distributorAppStore.OpenStore();

    /// <summary>Sends the player's feedback to the publisher.</summary>
    /// <param name="score">From 1 to 5 stars.</param>
    /// <param name="type">The publisher's number for the kind of feedback; "1" for a suggestion.</param>
    /// <exception cref="ArgumentException">The text is empty, or no player has signed in.</exception>
    public Task<VantorError> Feedback(int score, string type, string content) => _service.Feedback(score, type, content);
}
