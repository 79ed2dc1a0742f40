namespace Vantor.SDK;

/// <summary>Decides which events are written.</summary>
/// <param name="config">For all but the accounts of the next one.</param>
internal sealed class WriteEventFilter(EventStrategyConfig config, VantorIDConfig currentUserConfig, params EventFilter[] filters)
{
    public bool IsEventDiscard(EventPacket packet)
    {
        var strategy = currentUserConfig.GetStrategy(config);
        UniformLogger.Info(nameof(WriteEventFilter), $"currentVantorID:{AccountDefaultCompactProxy.GetVantorId} tempConfig:{strategy}");
        return !Array.TrueForAll(filters, filter => filter.IsAcceptable(packet, strategy));
    }
}
