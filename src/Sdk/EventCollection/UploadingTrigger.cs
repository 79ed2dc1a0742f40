namespace Vantor.SDK;

/// <summary>Decides when a stream sends what it has kept: when one of its triggers finds that it is time.</summary>
/// <param name="config">For all but the accounts of the next one, if there is one.</param>
internal sealed class UploadingTrigger(EventStrategyConfig config, VantorIDConfig? currentUserConfig, params Trigger[] triggers)
{
    /// <inheritdoc cref="Trigger.ShouldFlush"/>
    public bool ShouldFlush(EventPacket packet)
    {
        var strategy = currentUserConfig?.GetStrategy(config) ?? config;
        foreach (var trigger in triggers)
        {
            var isTime = trigger.ShouldFlush(packet, strategy);
            UniformLogger.Info(nameof(UploadingTrigger), $"FlushCondition:{trigger.FlushCondition}");
            if (isTime)
            {
                return true;
            }
        }
        return false;
    }

    public void Flush() => Array.ForEach(triggers, static trigger => trigger.OnFlush());
}
