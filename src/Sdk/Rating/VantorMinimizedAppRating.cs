namespace Vantor.SDK;

/// <summary>Asks for a rating by offering to open the app store.</summary>
public sealed class VantorMinimizedAppRating(VantorDistributorAppStore distributorAppStore)
{
    /// <summary>Offers to open the app store. Returns an error if the player declines.</summary>
    public async Task<VantorError> GoRating()
    {
        const string storeNotOpened = "310104";
        // A player who declines is reported like a failed request.
        return await distributorAppStore.OpenStoreWithConfirmation() ? VantorError.NoneError : VantorError.Instantiated(storeNotOpened, ErrorSituation.FailedRequest);
    }
}
