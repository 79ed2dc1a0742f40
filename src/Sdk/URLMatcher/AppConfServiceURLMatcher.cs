namespace Vantor.SDK;

/// <summary>Provides the address from which the SDK downloads the app configuration.</summary>
internal sealed class AppConfServiceURLMatcher(ServiceURLMatcherContext context) : ServiceURLMatcher(context)
{
    /// <summary>Returns the address of the server that <see cref="ServiceURLMatcherContext.CDN"/> selects; empty if the game has no such server.</summary>
    public override string URL() => FamilyBasedURLWithTemplate(Game.ConfigAddresses.ElementAtOrDefault((int)Context.CDN) ?? "");
}
