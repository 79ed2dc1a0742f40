namespace Vantor.SDK;

/// <summary>The address of the service for real names. It has its own domain, which is the last one in the build's list.</summary>
internal sealed class RealNameVerificationServiceURLMatcher(ServiceURLMatcherContext context) : ServiceURLMatcher(context)
{
    public override string URL() => FamilyBasedURLWithTemplate("http://verify.{0}");

    protected override string FamilyRootDomain() => Game.Domains.LastOrDefault("");
}
