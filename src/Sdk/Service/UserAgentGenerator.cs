namespace Vantor.SDK;

public static class UserAgentGenerator
{
    public static string Generate()
    {
        var configuration = VantorConfiguration.Current;
        return $"{configuration.GameId}/{configuration.Game.AppVersionName} {DeviceInfoHelper.GetHTTPUserAgent} VantorSDK/{KeelsonVersion.GetVersion().GenerateUA()}";
    }
}
