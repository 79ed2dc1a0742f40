namespace Vantor.SDK;

/// <summary>
/// Provides the address of the service that verifies real names. It has a domain of its own, which is the last in the build's list. Other
/// services use the domain that the publisher's brands ("family") share.
/// </summary>
internal sealed class RealNameVerificationServiceURLMatcher(ServiceURLMatcherContext context) : ServiceURLMatcher(context)
{
    public override string URL() => FamilyBasedURLWithTemplate("http://verify.{0}"); // {0} becomes the domain below

    protected override string FamilyRootDomain() => Game.Domains.LastOrDefault("");
}
