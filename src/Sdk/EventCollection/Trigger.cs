namespace Vantor.SDK;

/// <summary>A condition under which recorded statistics events are sent.</summary>
internal interface Trigger
{
    /// <summary>The last decision and its reason, for the log.</summary>
    string FlushCondition { get; }

    /// <param name="packet">The event that has just been recorded; an <see cref="EmptyEventPacket"/> if there is none.</param>
    bool ShouldFlush(EventPacket packet, EventStrategyConfig strategy);

    /// <summary>Called when events are sent because this or another trigger applied.</summary>
    void OnFlush()
    {
    }
}
