namespace Vantor.SDK;

/// <summary>Provides the address of the service for push messages. Nothing is sent to this address, because requests go through the publisher's gateway.</summary>
internal sealed class PushServiceURLMatcher(ServiceURLMatcherContext context) : ServiceURLMatcher(context)
{
    public override string URL() => FamilyBasedURLWithTemplate("http://push.{0}"); // {0} becomes the publisher's domain
}
