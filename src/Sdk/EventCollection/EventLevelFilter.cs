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
        var levelBit = 1 << (packet.Level - 1); // level 0 is never collected, because no strategy contains its bit
        var isWanted = (strategy.EventLevel & levelBit) != 0;
        UniformLogger.Info(nameof(EventLevelFilter), $"limitLevelUse level:{strategy.EventLevel} packet level:{levelBit} ret:{isWanted}");
        return isWanted;
    }
}
