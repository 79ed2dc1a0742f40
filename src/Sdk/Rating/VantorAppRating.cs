namespace Vantor.SDK;

/// <summary>Decides whether and how the game asks its players what they think of it, as the app configuration wants it.</summary>
/// <param name="mode">Null if there is no app configuration.</param>
public sealed class VantorAppRating(VantorAppRatingMode? mode) : AbstractBaseModule
{
    private readonly AppRatingService _stores = new();
    private readonly ReportInfoService _reports = new();

    /// <returns>One of the two ways to ask. Neither if there is an error, or if nobody is to be asked.</returns>
    public async Task<(VantorError Error, VantorStandardAppRating? Standard, VantorMinimizedAppRating? Minimized)> RequestReview()
    {
        switch (mode)
        {
            case null:
                return (new("310105"), null, null);
            case VantorAppRatingMode.Disable:
                return (VantorError.NoneError, null, null);
        }
        var (error, store) = await GetDistributorAppStore();
        return store == null ? (error, null, null)
            : mode == VantorAppRatingMode.Minimized ? (error, null, new(store))
            : (error, new(store, _reports), null);
    }

    /// <param name="distributor">Empty for the usual one.</param>
    public Task<(VantorError Error, VantorDistributorAppStore? Store)> GetDistributorAppStore(string distributor = "") => _stores.RequestDistributorAppStore(distributor);
}
