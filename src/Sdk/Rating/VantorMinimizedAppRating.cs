namespace Vantor.SDK;

/// <summary>Asks for a rating by offering to open the store.</summary>
public sealed class VantorMinimizedAppRating(VantorDistributorAppStore distributorAppStore)
{
    public async Task<VantorError> GoRating() =>
        await distributorAppStore.OpenStoreWithConfirmation() ? VantorError.NoneError : VantorError.Instantiated("310104", "20");
}
