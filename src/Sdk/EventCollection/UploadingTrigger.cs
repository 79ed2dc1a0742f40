namespace Vantor.SDK;

/// <summary>Decides when recorded statistics events are sent: as soon as one of the triggers applies.</summary>
/// <param name="config">Settings for most accounts.</param>
/// <param name="currentUserConfig">Settings that apply instead if they list the current player's account; null for none.</param>
internal sealed class UploadingTrigger(EventStrategyConfig config, VantorIDConfig? currentUserConfig, params Trigger[] triggers)
{
    /// <summary>Whether the recorded events have to be sent now.</summary>
    /// <param name="packet">The event that has just been recorded; an <see cref="EmptyEventPacket"/> if there is none.</param>
    public bool ShouldFlush(EventPacket packet)
    {
        var strategy = currentUserConfig?.GetStrategy(config) ?? config;
        foreach (var trigger in triggers)
        {
            var isDue = trigger.ShouldFlush(packet, strategy);
            UniformLogger.Info(nameof(UploadingTrigger), $"FlushCondition:{trigger.FlushCondition}");
            if (isDue)
            {
                return true;
            }
        }
        return false;
    }

    /// <summary>Tells all triggers that the events are being sent. Sends nothing itself.</summary>
    public void Flush() => Array.ForEach(triggers, static trigger => trigger.OnFlush());
}
