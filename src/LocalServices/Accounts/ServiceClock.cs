namespace Vantor.LocalServices;

/// <summary>The account services' clock. Tests put it wrong.</summary>
internal sealed class ServiceClock(ServerClock clock)
{
    /// <summary>Seconds that it is ahead.</summary>
    public long Error { get; set; }

    public long Seconds => clock.Seconds + Error;
}
