namespace Vantor.SDK;

/// <summary>Provides the address of the service that verifies real names.</summary>
internal sealed class RealNameVerificationServiceURLMatcher(ServiceURLMatcherContext context) : ServiceURLMatcher(context)
{
    public override string URL() => FamilyBasedURLWithTemplate("http://verify.{0}"); // {0} becomes the domain that FamilyRootDomain returns

    /// <summary>Returns the last of the publisher's domains, which is for real-name checks.</summary>
    protected override string FamilyRootDomain() => Game.Domains.LastOrDefault("");
}
