namespace Vantor.SDK;

/// <summary>
/// Provides the address of the service with the list of app stores, which is on the first server of the app configuration.
/// </summary>
internal sealed class AppRatingServiceURLMatcher(ServiceURLMatcherContext context) : ServiceURLMatcher(context)
{
    public override string URL() => FamilyBasedURLWithTemplate(Game.ConfigAddresses.FirstOrDefault(""));
}
