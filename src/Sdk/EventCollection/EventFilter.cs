namespace Vantor.SDK;

/// <summary>Decides which statistics events are recorded.</summary>
internal interface EventFilter
{
    /// <summary>Whether the event may be recorded. It is only recorded if all filters agree.</summary>
    bool IsAcceptable(EventPacket packet, EventStrategyConfig strategy);
}
