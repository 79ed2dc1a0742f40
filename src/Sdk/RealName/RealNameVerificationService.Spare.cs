namespace Vantor.SDK;

/// <content>Ready for use, called by nothing yet.</content>
internal sealed partial class RealNameVerificationService
{
    /// <summary>Address of the service. The address isn't used, because requests go through the gateway.</summary>
    public ServiceURLMatcher ServiceUrlMatcher { get; } = new RealNameVerificationServiceURLMatcher(ServiceURLMatcherContext.Current);
}
