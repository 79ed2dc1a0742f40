namespace Vantor.SDK;

/// <summary>Records statistics events, and sends them to an event stream when they are due and the player has consented.</summary>
/// <param name="mode">Normal records and sends events, OnlyRecord keeps them on the device, Close drops them.</param>
/// <param name="writeEventFilter">Decides which events are recorded; null to record all.</param>
/// <param name="ip">The device's IP address, as the server sees it; empty if it is unknown.</param>
internal abstract class EventHubClient(Mode mode, EventRecorder recorder, StreamConfig stream, UploadingTrigger uploadingTrigger, WriteEventFilter? writeEventFilter, string ip)
{
    /// <summary>Whether events are due, but can't be sent yet.</summary>
    private bool _isDue;

    /// <summary>Creates a client with the settings of the app configuration.</summary>
    protected EventHubClient(EventHubClientType type, EventCollectionConfig config, StreamConfig stream, EventStrategyConfig strategy, EventRecorder recorder, string ip)
        : this(
            config.Mode, recorder, stream,
            new(strategy, config.CurrentConfig, new DeviceEventTrigger(), new VolumeTrigger(type, recorder), new FlushingCycleTrigger(type)),
            new(strategy, config.CurrentConfig, new EventLevelFilter(), new EventNameFilter()),
            ip)
    {
    }

    /// <summary>
    /// Records an event, unless it is filtered out or the player has withdrawn the consent. The event's level is the sum of
    /// <paramref name="escalation"/> and <paramref name="importance"/>. Returns whether it was recorded.
    /// </summary>
    public virtual bool Send(RawEvent rawEvent, VantorEventEscalation escalation, VantorEventImportance importance)
    {
        var packet = new SingleEventPacket(EventPacketContext.CreateEventPacketContext(), rawEvent, ip, (int)escalation + (int)importance);
        if (mode == Mode.Close || Consent.IsWithdrawn || writeEventFilter?.IsEventDiscard(packet) == true)
        {
            return false;
        }
        UniformLogger.Info(nameof(EventHubClient), $"write event: {rawEvent.Name}");
        recorder.Write(packet.Stringify());
        ShouldFlush(packet);
        return true;
    }

    /// <summary>Called once, after the client was created. Sends the events that were recorded earlier, if they are due.</summary>
    public virtual void OnEventHubInit()
    {
        UniformLogger.Info(GetType().Name, "OnEventHubInit");
        ShouldFlush(new EmptyEventPacket());
    }

    /// <summary>Called when the game id changes. Not called when the game id is set for the first time.</summary>
    public virtual void OnGameIdChanged()
    {
    }

    /// <summary>Called when a player has signed in with another account than last time.</summary>
    public virtual void OnVantorIdChanged()
    {
    }

    /// <summary>Sends the recorded events if they are due and the player has consented. Returns whether they are being sent.</summary>
    /// <param name="packet">The event that has just been recorded; an <see cref="EmptyEventPacket"/> if there is none.</param>
    public bool ShouldFlush(EventPacket packet)
    {
        _isDue |= uploadingTrigger.ShouldFlush(packet);
        if (!_isDue || mode != Mode.Normal || !Consent.IsGiven)
        {
            return false;
        }
        _isDue = false;
        Flush();
        uploadingTrigger.Flush();
        return true;
    }

    /// <summary>Sends the recorded events if the player has consented, even if the events aren't due or the mode is OnlyRecord.</summary>
    protected void Flush()
    {
        UniformLogger.Info(nameof(EventHubClient), "flush");
        recorder.Flush(stream).Forget();
    }

    /// <summary>Records the event that describes the device. Updates <paramref name="deviceEvent"/>, so that it isn't due again at once.</summary>
    protected void SendDeviceEvent(AbstractDeviceEvent deviceEvent, RawEvent rawEvent)
    {
        if (Send(rawEvent, VantorEventEscalation.Level2, VantorEventImportance.Crucial))
        {
            deviceEvent.Update();
            UniformLogger.Info(GetType().Name, "record device Event success.");
        }
        else if (!Consent.IsWithdrawn)
        {
            UniformLogger.Error(GetType().Name, "record device Event error!!");
        }
    }
}
