namespace Vantor.SDK;

/// <summary>Provides the address from which the SDK downloads the app configuration.</summary>
internal sealed class AppConfServiceURLMatcher(ServiceURLMatcherContext context) : ServiceURLMatcher(context)
{
    public override string URL() => FamilyBasedURLWithTemplate(Game.ConfigAddresses.ElementAtOrDefault((int)Context.CDN) ?? "");
}
