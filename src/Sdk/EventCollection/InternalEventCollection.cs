namespace Vantor.SDK;

/// <summary>Records the SDK's own events.</summary>
internal static class InternalEventCollection
{
    /// <summary>
    /// Records an event with the SDK's event client. Until there is one, uses plan B: the default event client. Does nothing before the SDK has started.
    /// </summary>
    public static void PushWithPlanB(RawEvent rawEvent, VantorEventEscalation escalation, VantorEventImportance importance)
    {
        if (rawEvent.Name == "")
        {
            UniformLogger.Warn(nameof(InternalEventCollection), "event name is null.");
            return;
        }
        var client = EventHub.SharedInstance.InternalClient;
        if (client == null)
        {
            UniformLogger.Info(nameof(InternalEventCollection), "sdk client is null.");
            client = EventHub.SharedInstance.DefaultClient;
        }
        if (client == null)
        {
            UniformLogger.Error(nameof(InternalEventCollection), "Plan B client is null!!!");
            return;
        }
        client.Send(rawEvent, escalation, importance);
    }
}
