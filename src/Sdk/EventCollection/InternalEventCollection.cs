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
        }
        else if ((EventHub.SharedInstance.InternalClient ?? EventHub.SharedInstance.DefaultClient) is { } client)
        {
            client.Send(rawEvent, escalation, importance);
        }
        else
        {
            UniformLogger.Error(nameof(InternalEventCollection), "Plan B client is null!!!");
        }
    }
}
