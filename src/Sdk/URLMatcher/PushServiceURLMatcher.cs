namespace Vantor.SDK;

/// <summary>Messages to a closed game.</summary>
internal sealed class PushServiceURLMatcher(ServiceURLMatcherContext context) : ServiceURLMatcher(context)
{
    public override string URL() => FamilyBasedURLWithTemplate("http://push.{0}");
}
