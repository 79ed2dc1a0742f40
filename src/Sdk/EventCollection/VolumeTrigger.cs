using System.Text;

namespace Vantor.SDK;

/// <summary>Decides that events are sent when their number or size reaches a limit. The number is kept between runs of the game.</summary>
internal sealed class VolumeTrigger(EventHubClientType type, EventRecorder recorder) : Trigger
{
    private const int _megabyte = 1 << 20;

    private readonly string _countKey = "vantor.sdk.ec.record.count" + (type == EventHubClientType.SDK ? "SDK" : "GAME");

    /// <summary>The last decision and its reason, for the log.</summary>
    public string FlushCondition { get; private set; } = "";

    /// <summary>Adds the new event to the saved number, and returns whether a limit is reached.</summary>
    public bool ShouldFlush(EventPacket packet, EventStrategyConfig strategy)
    {
        var recordCount = LocalStorage.ReadInt(_countKey) + packet.GetCount();
        LocalStorage.WriteInt(_countKey, recordCount);
        UniformLogger.Info(nameof(VolumeTrigger), $"ShouldFlush recordCount:{recordCount} maxRecordCountUse:{strategy.MaxRecordCount} fileSize:{recorder.Size}");
        var isFull = recordCount >= strategy.MaxRecordCount || IsReachMaxCacheSize(packet, strategy.MaxCacheSize);
        FlushCondition = $"{packet.RawEvent.Name}-{nameof(VolumeTrigger)}-(cache:{recorder.Size} maxRecordCountUse:{strategy.MaxRecordCount} recordCount:{recordCount} )-{isFull}";
        return isFull;
    }

    public void OnFlush()
    {
        LocalStorage.WriteInt(_countKey, 0);
        UniformLogger.Info(nameof(VolumeTrigger), "Flush recordCount:0");
    }

    /// <summary>Whether the size limit is reached. Adds the size of the new event, because it may not be stored yet.</summary>
    private bool IsReachMaxCacheSize(EventPacket packet, int maxCacheSize) =>
        recorder.Size + Encoding.UTF8.GetByteCount(packet.Stringify()) > maxCacheSize * (long)_megabyte;
}
