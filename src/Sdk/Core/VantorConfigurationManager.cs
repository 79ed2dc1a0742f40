namespace Vantor.SDK;

/// <summary>Has the one configuration, and fills it with what the game and the packaged document say.</summary>
internal static class VantorConfigurationManager
{
    public static VantorConfiguration Configuration => Shared.Of<VantorConfiguration>();

    /// <exception cref="InvalidDataException">The document is incomplete, or doesn't know the game.</exception>
    public static void Configurate(VantorConfigurationProvider provider)
    {
        var document = new VantorConfigurationLoader();
        var game = document.GameConfigs.GetValueOrDefault(provider.GameId) ?? throw new InvalidDataException($"nothing is packaged for the game {provider.GameId}");
        var configuration = Configuration;
        configuration.Game = provider;
        configuration.Family = document.Family;
        configuration.InMainlandChina = document.InMainlandChina;
        configuration.RemoteNotificationServicePlanEnumeration = document.RemoteNotificationServicePlanEnumeration;
        configuration.SecretKey = provider.SecretKey != "" ? provider.SecretKey : game.SecreKey != "" ? game.SecreKey : document.DefaultSecretKey;
        configuration.RegionalDataCenter = game.RegionalCenter;
        configuration.UseUUIDForcefully = document.UseUUIDForcefully;
        configuration.IsAutoBind = document.IsAutoBind;
        configuration.WalletId = document.WalletId;
        configuration.StoreKey = document.StoreKey;
        configuration.Version = VantorVersion.Load();
    }
}
