namespace Vantor.SDK;

/// <summary>Provides the address of the service for players' feedback. The address isn't used, because requests go through the gateway.</summary>
internal sealed class ReportInfoServiceURLMatcher(ServiceURLMatcherContext context) : ServiceURLMatcher(context)
{
    public override string URL() => FamilyBasedURLWithTemplate("https://report.{0}"); // {0} becomes the publisher's domain
}
