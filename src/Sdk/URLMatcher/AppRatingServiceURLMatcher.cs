namespace Vantor.SDK;

/// <summary>
/// Provides the address of the service that describes the app store, in which the player can rate the game. This service runs on the first of the servers
/// with the app configuration.
/// </summary>
internal sealed class AppRatingServiceURLMatcher(ServiceURLMatcherContext context) : ServiceURLMatcher(context)
{
    /// <summary>Returns the server's address; empty if there is none.</summary>
    public override string URL() => FamilyBasedURLWithTemplate(Game.ConfigAddresses.FirstOrDefault(""));
}
