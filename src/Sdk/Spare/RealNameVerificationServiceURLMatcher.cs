namespace Vantor.SDK;

/// <summary>
/// Provides the address of the service that verifies real names. It has its own domain, the last one in the build's list, and not the one that
/// the publisher's brands ("family") share.
/// </summary>
internal sealed class RealNameVerificationServiceURLMatcher(ServiceURLMatcherContext context) : ServiceURLMatcher(context)
{
    public override string URL() => FamilyBasedURLWithTemplate("http://verify.{0}"); // {0} becomes the domain below

    protected override string FamilyRootDomain() => Game.Domains.LastOrDefault("");
}
