namespace Vantor.SDK;

/// <summary>The address of the app configuration.</summary>
internal sealed class AppConfServiceURLMatcher(ServiceURLMatcherContext context) : ServiceURLMatcher(context)
{
    public override string URL() => FamilyBasedURLWithTemplate(Game.ConfigAddresses.ElementAtOrDefault((int)Context.CDN) ?? "");
}
