namespace Vantor.SDK;

/// <summary>What the address of a service can depend on.</summary>
/// <param name="Family">The brand under which the game is published. Not used yet.</param>
/// <param name="GameId">Not used yet.</param>
/// <param name="CDN">The server from which to load the app configuration. Other services ignore this.</param>
internal sealed record ServiceURLMatcherContext(Family Family, string GameId, CDNType CDN = CDNType.Static)
{
    public static ServiceURLMatcherContext Current => new(VantorConfigurationManager.Configuration.Family, VantorConfigurationManager.Configuration.GameId);
}
