namespace Vantor.SDK;

/// <summary>A reason to drop events.</summary>
internal interface EventFilter
{
    bool IsAcceptable(EventPacket packet, EventStrategyConfig strategy);
}
