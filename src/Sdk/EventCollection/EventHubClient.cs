namespace Vantor.SDK;

/// <summary>Writes events into one stream, and sends them when it is time and their player has agreed.</summary>
/// <param name="writeEventFilter">Null where all are taken.</param>
/// <param name="ip">The device's address, as the maker's servers see it.</param>
internal abstract class EventHubClient(Mode mode, EventRecorder recorder, StreamConfig stream, UploadingTrigger uploadingTrigger, WriteEventFilter? writeEventFilter, string ip)
{
    /// <summary>It was time while the player hadn't agreed yet.</summary>
    private bool _isDue;

    /// <summary>As the app configuration wants it.</summary>
    protected EventHubClient(EventHubClientType type, EventCollectionConfig config, StreamConfig stream, EventStrategyConfig strategy, EventRecorder recorder, string ip)
        : this(
            config.Mode, recorder, stream,
            new(strategy, config.CurrentConfig, new DeviceEventTrigger(), new VolumeTrigger(type, recorder), new FlushingCycleTrigger(type)),
            new(strategy, config.CurrentConfig, new EventLevelFilter(), new EventNameFilter()),
            ip)
    {
    }

    /// <returns>It was written.</returns>
    public virtual bool Send(RawEvent rawEvent, VantorEventEscalation escalation, VantorEventImportance importance)
    {
        var packet = new SingleEventPacket(EventPacketContext.CreateEventPacketContext(), rawEvent, ip, (int)escalation + (int)importance);
        if (mode == Mode.Close || writeEventFilter?.IsEventDiscard(packet) == true)
        {
            return false;
        }
        UniformLogger.Info(nameof(EventHubClient), $"write event: {rawEvent.Name}");
        recorder.Write(packet.Stringify());
        ShouldFlush(packet);
        return true;
    }

    /// <summary>The client is new: earlier ones may have left something.</summary>
    public virtual void OnEventHubInit()
    {
        UniformLogger.Info(GetType().Name, "OnEventHubInit");
        ShouldFlush(new EmptyEventPacket());
    }

    public virtual void OnGameIdChanged()
    {
    }

    public virtual void OnVantorIdChanged()
    {
    }

    /// <summary>Sends what was kept, if it is time.</summary>
    /// <param name="packet">What was written just now.</param>
    /// <returns>It was.</returns>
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

    protected void Flush()
    {
        UniformLogger.Info(nameof(EventHubClient), "flush");
        recorder.Flush(stream).Forget();
    }

    protected void SendDeviceEvent(AbstractDeviceEvent device, RawEvent rawEvent)
    {
        if (Send(rawEvent, VantorEventEscalation.Level2, VantorEventImportance.Crucial))
        {
            device.Update();
            UniformLogger.Info(GetType().Name, "record device Event success.");
        }
        else
        {
            UniformLogger.Error(GetType().Name, "record device Event error!!");
        }
    }
}
