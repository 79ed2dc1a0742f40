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
        // The lowest bit stands for level 1. Events of level 0 are always dropped: their bit is the highest one, which no strategy contains.
        var levelBit = 1 << (packet.Level - 1);
        var isWanted = (strategy.EventLevel & levelBit) != 0;
        UniformLogger.Info(nameof(EventLevelFilter), $"limitLevelUse level:{strategy.EventLevel} packet level:{levelBit} ret:{isWanted}");
        return isWanted;
    }
}
