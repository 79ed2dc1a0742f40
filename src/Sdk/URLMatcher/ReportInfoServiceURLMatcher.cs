namespace Vantor.SDK;

/// <summary>What players think of the game.</summary>
internal sealed class ReportInfoServiceURLMatcher(ServiceURLMatcherContext context) : ServiceURLMatcher(context)
{
    public override string URL() => FamilyBasedURLWithTemplate("https://report.{0}");
}
