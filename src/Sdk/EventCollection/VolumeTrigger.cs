using System.Text;

namespace Vantor.SDK;

/// <summary>So many events have come together, or so much. The count outlives the program.</summary>
internal sealed class VolumeTrigger(EventHubClientType type, EventRecorder recorder) : Trigger
{
    private const int _megabyte = 1 << 20;

    private readonly string _count = "vantor.sdk.ec.record.count" + (type == EventHubClientType.SDK ? "SDK" : "GAME");

    public string FlushCondition { get; private set; } = "";

    public bool ShouldFlush(EventPacket packet, EventStrategyConfig strategy)
    {
        var recordCount = LocalStorage.ReadInt(_count) + packet.GetCount();
        LocalStorage.WriteInt(_count, recordCount);
        UniformLogger.Info(nameof(VolumeTrigger), $"ShouldFlush recordCount:{recordCount} maxRecordCountUse:{strategy.MaxRecordCount} fileSize:{recorder.Size}");
        var isFull = recordCount >= strategy.MaxRecordCount || IsReachMaxCacheSize(packet, strategy.MaxCacheSize);
        FlushCondition = $"{packet.RawEvent.Name}-{nameof(VolumeTrigger)}-(cache:{recorder.Size} maxRecordCountUse:{strategy.MaxRecordCount} recordCount:{recordCount} )-{isFull}";
        return isFull;
    }

    public void OnFlush()
    {
        LocalStorage.WriteInt(_count, 0);
        UniformLogger.Info(nameof(VolumeTrigger), "Flush recordCount:0");
    }

    /// <summary>The packet may not be on the disk yet.</summary>
    private bool IsReachMaxCacheSize(EventPacket packet, int maxCacheSize) =>
        recorder.Size + Encoding.UTF8.GetByteCount(packet.Stringify()) > maxCacheSize * (long)_megabyte;
}
