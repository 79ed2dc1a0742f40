namespace Vantor.SDK;

/// <summary>
/// Provides the address of the service that lists the app stores. The first of the servers with the app configuration offers it.
/// </summary>
internal sealed class AppRatingServiceURLMatcher(ServiceURLMatcherContext context) : ServiceURLMatcher(context)
{
    public override string URL() => FamilyBasedURLWithTemplate(Game.ConfigAddresses.FirstOrDefault(""));
}
