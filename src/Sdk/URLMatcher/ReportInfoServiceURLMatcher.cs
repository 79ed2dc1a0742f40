namespace Vantor.SDK;

/// <summary>Provides the address of the service for players' feedback. Nothing is sent to this address, because requests go through the publisher's gateway.</summary>
internal sealed class ReportInfoServiceURLMatcher(ServiceURLMatcherContext context) : ServiceURLMatcher(context)
{
    public override string URL() => FamilyBasedURLWithTemplate("https://report.{0}"); // {0} becomes the publisher's domain
}
