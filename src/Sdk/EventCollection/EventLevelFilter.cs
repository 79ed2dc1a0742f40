namespace Vantor.SDK;

/// <summary>Drops events of levels that nobody wants to know. What the device is, is always wanted.</summary>
internal sealed class EventLevelFilter : EventFilter
{
    public bool IsAcceptable(EventPacket packet, EventStrategyConfig strategy) =>
        packet.RawEvent.Name == AbstractDeviceEvent.Name || (packet.Level > 0 && (strategy.EventLevel & (1 << (packet.Level - 1))) != 0);
}
