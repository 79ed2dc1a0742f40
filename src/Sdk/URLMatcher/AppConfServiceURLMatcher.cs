namespace Vantor.SDK;

/// <summary>Provides the address from which the SDK downloads the app configuration.</summary>
internal sealed class AppConfServiceURLMatcher(ServiceURLMatcherContext context) : ServiceURLMatcher(context)
{
    /// <summary>
    /// Returns the address of the chosen server, one of several that offer the configuration; empty if there is none. An address can contain {0}, which
    /// becomes the publisher's domain.
    /// </summary>
    public override string URL() => FamilyBasedURLWithTemplate(Game.ConfigAddresses.ElementAtOrDefault((int)Context.CDN) ?? "");
}
