namespace Vantor.SDK;

/// <summary>Provides the address of the service for players' feedback. Requests go through the gateway instead.</summary>
internal sealed class ReportInfoServiceURLMatcher(ServiceURLMatcherContext context) : ServiceURLMatcher(context)
{
    public override string URL() => FamilyBasedURLWithTemplate("https://report.{0}"); // {0} becomes the publisher's domain
}
