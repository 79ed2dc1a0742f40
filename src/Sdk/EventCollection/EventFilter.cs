namespace Vantor.SDK;

/// <summary>Decides which events are recorded.</summary>
internal interface EventFilter
{
    bool IsAcceptable(EventPacket packet, EventStrategyConfig strategy);
}
