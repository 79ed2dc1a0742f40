namespace Vantor.SDK;

/// <summary>The player says whether he likes the game.</summary>
public sealed class VantorStandardAppRating
{
    private readonly VantorDistributorAppStore _distributorAppStore;
    private readonly ReportInfoService _service;

    internal VantorStandardAppRating(VantorDistributorAppStore distributorAppStore, ReportInfoService service) => (_distributorAppStore, _service) = (distributorAppStore, service);

    /// <summary>He is led to the store.</summary>
    public void Like() => _distributorAppStore.OpenStore();

    /// <summary>He is heard.</summary>
    /// <param name="score">From 1 to 5 stars.</param>
    /// <exception cref="ArgumentException">Nothing is said, or nobody has signed in.</exception>
    public Task<VantorError> Feedback(int score, string type, string content) => _service.Feedback(score, type, content);
}
