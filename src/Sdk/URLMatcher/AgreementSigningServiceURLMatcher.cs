namespace Vantor.SDK;

/// <summary>What players agree to.</summary>
internal sealed class AgreementSigningServiceURLMatcher(ServiceURLMatcherContext context) : ServiceURLMatcher(context)
{
    public override string URL() => FamilyBasedURLWithTemplate("https://policy.{0}");
}
