namespace Vantor.SDK;

/// <summary>Provides the address of the service for the legal requirements of a region. Nothing is sent to this address yet.</summary>
internal sealed class RegionServiceURLMatcher(ServiceURLMatcherContext context) : ServiceURLMatcher(context)
{
    public override string URL() => FamilyBasedURLWithTemplate("https://region.{0}"); // {0} becomes the publisher's domain
}
