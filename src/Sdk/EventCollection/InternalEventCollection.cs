namespace Vantor.SDK;

/// <summary>Where the SDK tells its own events.</summary>
internal static class InternalEventCollection
{
    /// <summary>Until there is a client for them, the one for all events takes them. Before the start nobody does.</summary>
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
