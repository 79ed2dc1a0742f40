namespace Vantor.SDK;

/// <summary>Drops events of levels that nobody wants to know. What the device is, is always wanted.</summary>
internal sealed class EventLevelFilter : EventFilter
{
    public bool IsAcceptable(EventPacket packet, EventStrategyConfig strategy)
    {
        if (packet.RawEvent.Name == AbstractDeviceEvent.Name)
        {
            return true;
        }
        var level = 1 << (packet.Level - 1); // the highest bit for level 0, which no strategy has
        var isWanted = (strategy.EventLevel & level) != 0;
        UniformLogger.Info(nameof(EventLevelFilter), $"limitLevelUse level:{strategy.EventLevel} packet level:{level} ret:{isWanted}");
        return isWanted;
    }
}
