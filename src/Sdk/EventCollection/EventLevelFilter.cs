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
        var level = 1 << (packet.Level - 1); // level 0 results in the highest bit, which no strategy has
        var isWanted = (strategy.EventLevel & level) != 0;
        UniformLogger.Info(nameof(EventLevelFilter), $"limitLevelUse level:{strategy.EventLevel} packet level:{level} ret:{isWanted}");
        return isWanted;
    }
}
