namespace Vantor.SDK;

/// <content>These members are ready for use, but nothing calls them yet.</content>
internal sealed partial class RealNameVerificationService
{
    /// <summary>Address of the service. The address isn't used, because requests go through the gateway.</summary>
    public ServiceURLMatcher ServiceUrlMatcher { get; } = new RealNameVerificationServiceURLMatcher(ServiceURLMatcherContext.Current);
}
