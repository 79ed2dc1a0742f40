namespace Vantor.SDK;

/// <summary>
/// Provides the address of the service that says in which app store players can rate the game. The service runs on the first server for the app
/// configuration.
/// </summary>
internal sealed class AppRatingServiceURLMatcher(ServiceURLMatcherContext context) : ServiceURLMatcher(context)
{
    public override string URL() => FamilyBasedURLWithTemplate(Game.ConfigAddresses.FirstOrDefault(""));
}
