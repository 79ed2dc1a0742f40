namespace Vantor.SDK;

/// <summary>What the address of a service depends on.</summary>
/// <param name="Family">The brand under which the game is published.</param>
/// <param name="CDN">The source to use for the app configuration. Other services ignore it.</param>
internal sealed record ServiceURLMatcherContext(Family Family, string GameId, CDNType CDN = CDNType.Static)
{
    public static ServiceURLMatcherContext Current => new(VantorConfigurationManager.Configuration.Family, VantorConfigurationManager.Configuration.GameId);
}
