namespace Vantor.SDK;

/// <summary>Holds the SDK's configuration, and fills it with the settings from the game and the packaged configuration file.</summary>
internal static class VantorConfigurationManager
{
    public static VantorConfiguration Configuration => Shared.Of<VantorConfiguration>();

    /// <exception cref="InvalidDataException">The packaged file is incomplete or doesn't list the game.</exception>
    public static void Configurate(VantorConfigurationProvider provider)
    {
        var document = new VantorConfigurationLoader();
        var game = document.GameConfigs.GetValueOrDefault(provider.GameId) ?? throw new InvalidDataException($"VantorSDK/conf doesn't list the game {provider.GameId}");
        var configuration = Configuration;
        configuration.Game = provider;
        configuration.Family = document.Family;
        configuration.InMainlandChina = document.InMainlandChina;
        configuration.RemoteNotificationServicePlanEnumeration = document.RemoteNotificationServicePlanEnumeration;
        configuration.SecretKey = Array.Find([provider.SecretKey, game.SecreKey], static key => key != "") ?? document.DefaultSecretKey;
        configuration.RegionalDataCenter = game.RegionalCenter;
        configuration.UseUUIDForcefully = document.UseUUIDForcefully;
        configuration.IsAutoBind = document.IsAutoBind;
        configuration.WalletId = document.WalletId;
        configuration.StoreKey = document.StoreKey;
        configuration.Version = VantorVersion.Load();
    }
}
