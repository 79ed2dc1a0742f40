namespace Vantor.SDK;

/// <summary>Decides which events are recorded: those that all filters accept.</summary>
/// <param name="config">Settings for most accounts.</param>
/// <param name="currentUserConfig">Settings for certain accounts, with the ids of these accounts.</param>
internal sealed class WriteEventFilter(EventStrategyConfig config, VantorIDConfig currentUserConfig, params EventFilter[] filters)
{
    public bool IsEventDiscard(EventPacket packet)
    {
        var strategy = currentUserConfig.GetStrategy(config);
        UniformLogger.Info(nameof(WriteEventFilter), $"currentVantorID:{AccountDefaultCompactProxy.GetVantorId} tempConfig:{strategy}");
        return !Array.TrueForAll(filters, filter => filter.IsAcceptable(packet, strategy));
    }
}
