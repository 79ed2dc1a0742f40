namespace Vantor.SDK;

/// <summary>Lets the game ask its players what they think of it. The app configuration says how.</summary>
/// <param name="mode">Null if there is no app configuration.</param>
public sealed class VantorAppRating(VantorAppRatingMode? mode) : AbstractBaseModule
{
    private readonly AppRatingService _stores = new();
    private readonly ReportInfoService _reports = new();

    public VantorAppRatingMode? Mode => mode;

    /// <summary>Whether to ask, and where those can be led who like the game.</summary>
    /// <returns>No store if nobody is to be asked.</returns>
    public async Task<(VantorError Error, VantorDistributorAppStore? Store)> RequestReview() => Mode switch
    {
        null => (new("310105"), null),
        VantorAppRatingMode.Disable => (VantorError.NoneError, null),
        _ => await GetDistributorAppStore(),
    };

    public Task<(VantorError Error, VantorDistributorAppStore? Store)> GetDistributorAppStore(string distributor = "") => _stores.RequestDistributorAppStore(distributor);

    /// <param name="score">From 1 to 5 stars.</param>
    /// <exception cref="ArgumentException">Nothing is said, or nobody has signed in.</exception>
    public Task<VantorError> Feedback(int score, string type, string content) => _reports.Feedback(score, type, content);
}
