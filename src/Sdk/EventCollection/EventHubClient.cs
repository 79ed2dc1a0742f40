using System.Text.Json.Nodes;

namespace Vantor.SDK;

/// <summary>Writes events into one stream, and decides when they are sent. What it counts outlives the program.</summary>
/// <param name="type">The stream's name in the settings.</param>
/// <param name="former">Whose place it takes: that one's events may still be on their way.</param>
internal sealed class EventHubClient(string type, StreamConfig stream, EventStrategyConfig usual, EventCollectionConfig? config, EventHubClient? former)
{
    private const int _megabyte = 1 << 20;

    private readonly EventRecorder _recorder = former?._recorder ?? new(Path.Combine(DeviceInfoHelper.GetCacheDirAbsolutePath, "EventCollection", type.ToLowerInvariant(), "KinesisRecorder"));

    private EventStrategyConfig Strategy => config != null && config.VIPs.Contains(AccountDefaultCompactProxy.GetVantorId) ? config.VIP : usual;

    private string CountKey => $"vantor.sdk.ec.record.count{type.ToUpperInvariant()}";

    private string FlushedKey => $"{type}vantor.sdk.ec.last.flush.timestamp";

    /// <returns>It was written.</returns>
    public bool Send(string name, JsonObject value, int level, string ip)
    {
        if (!Strategy.IsAcceptable(name, level))
        {
            return false;
        }
        UniformLogger.Info(nameof(EventHubClient), $"write event: {name}");
        _recorder.Write(EventPacket.Stringify(name, value, level, ip));
        LocalStorage.WriteInt(CountKey, LocalStorage.ReadInt(CountKey) + 1);
        FlushIfDue(isUrgent: name == DeviceEvent.Name);
        return true;
    }

    public void FlushIfDue(bool isUrgent = false)
    {
        var strategy = Strategy;
        var now = DateTimeHelper.GetNowTimeStamp();
        if (config?.IsOnlyRecorded == true
            || !(isUrgent || LocalStorage.ReadInt(CountKey) >= strategy.MaxRecordCount || _recorder.Size > strategy.MaxCacheSize * _megabyte || now - LocalStorage.ReadLong(FlushedKey) > strategy.SendInternal * 60))
        {
            return;
        }
        LocalStorage.WriteInt(CountKey, 0);
        LocalStorage.WriteLong(FlushedKey, now);
        Flush();
    }

    public void Flush() => _recorder.Flush(stream).Forget();

    public void Clear() => _recorder.Clear();

    public void Finish() => _recorder.Finish();
}
