namespace Vantor.SDK;

/// <summary>Who players really are: that has a domain of its own, the last one.</summary>
internal sealed class RealNameVerificationServiceURLMatcher(ServiceURLMatcherContext context) : ServiceURLMatcher(context)
{
    public override string URL() => FamilyBasedURLWithTemplate("http://verify.{0}");

    protected override string FamilyRootDomain() => Game.Domains.LastOrDefault("");
}
