namespace Vantor.SDK;

/// <summary>The stores that sell the game: they are known where the app configuration is.</summary>
internal sealed class AppRatingServiceURLMatcher(ServiceURLMatcherContext context) : ServiceURLMatcher(context)
{
    public override string URL() => FamilyBasedURLWithTemplate(Game.ConfigAddresses.FirstOrDefault(""));
}
