namespace Vantor.SDK;

/// <summary>What a region demands.</summary>
internal sealed class RegionServiceURLMatcher(ServiceURLMatcherContext context) : ServiceURLMatcher(context)
{
    public override string URL() => FamilyBasedURLWithTemplate("https://region.{0}");
}
