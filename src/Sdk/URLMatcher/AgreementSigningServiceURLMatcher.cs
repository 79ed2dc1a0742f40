namespace Vantor.SDK;

/// <summary>Provides the address of the service for agreements. Nothing is sent to this address, because requests go through the publisher's gateway.</summary>
internal sealed class AgreementSigningServiceURLMatcher(ServiceURLMatcherContext context) : ServiceURLMatcher(context)
{
    public override string URL() => FamilyBasedURLWithTemplate("https://policy.{0}"); // {0} becomes the publisher's domain
}
