namespace Vantor.SDK;

/// <summary>The store is offered without another question.</summary>
public sealed class VantorMinimizedAppRating(VantorDistributorAppStore distributorAppStore)
{
    public async Task<VantorError> GoRating() =>
        await distributorAppStore.OpenStoreWithConfirmation() ? VantorError.NoneError : VantorError.Instantiated("310104", "20");
}
