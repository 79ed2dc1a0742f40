namespace Vantor.SDK;

/// <summary>Determines whether and how the game asks the player for a rating, according to the app configuration.</summary>
/// <param name="mode">The mode in the app configuration; null if there is no app configuration.</param>
public sealed class VantorAppRating(VantorAppRatingMode? mode) : AbstractBaseModule
{
    private readonly AppRatingService _stores = new();
    private readonly ReportInfoService _feedbackService = new();

    /// <summary>
    /// Returns how to ask for a rating. Standard first asks whether the player likes the game; minimized only offers to open the app store. Both are
    /// null after an error, and if the player isn't to be asked.
    /// </summary>
    public async Task<(VantorError Error, VantorStandardAppRating? Standard, VantorMinimizedAppRating? Minimized)> RequestReview()
    {
        switch (mode)
        {
            case null:
                return (new("310105"), null, null); // the SDK's code for a missing app configuration
            case VantorAppRatingMode.Disable:
                return (VantorError.NoneError, null, null);
        }
        var (error, store) = await GetDistributorAppStore();
        if (store == null)
        {
            return (error, null, null);
        }
        return mode == VantorAppRatingMode.Minimized ? (error, null, new(store)) : (error, new(store, _feedbackService), null);
    }

    /// <param name="distributor">Name of the app store; empty for the default one.</param>
    public Task<(VantorError Error, VantorDistributorAppStore? Store)> GetDistributorAppStore(string distributor = "") => _stores.RequestDistributorAppStore(distributor);
}
