namespace Vantor.LocalServices;

/// <summary>The clock of the account services. Tests can make it wrong.</summary>
internal sealed class ServiceClock(ServerClock clock)
{
    /// <summary>Seconds by which the clock is ahead.</summary>
    public long Error { get; set; }

    /// <summary>The time of the <see cref="ServerClock"/> in seconds, plus the <see cref="Error"/>.</summary>
    public long Seconds => clock.Seconds + Error;
}
