namespace Vantor.SDK;

/// <summary>Drops events whose levels aren't collected. Device events are always recorded.</summary>
internal sealed class EventLevelFilter : EventFilter
{
    public bool IsAcceptable(EventPacket packet, EventStrategyConfig strategy)
    {
        if (packet.RawEvent.Name == AbstractDeviceEvent.Name)
        {
            return true;
        }
        var level = 1 << (packet.Level - 1); // a single bit; for level 0 the highest one, which no strategy has
        var isWanted = (strategy.EventLevel & level) != 0;
        UniformLogger.Info(nameof(EventLevelFilter), $"limitLevelUse level:{strategy.EventLevel} packet level:{level} ret:{isWanted}");
        return isWanted;
    }
}
