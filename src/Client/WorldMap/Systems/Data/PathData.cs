namespace Vantor.Sys.WorldMap.Data;

/// <summary>A march: the corners of its way, and when it is where.</summary>
public sealed class PathData
{
    public ulong unitId { get; set; }

    /// <summary>In milliseconds. Only differences between the three times count.</summary>
    public long startTime { get; set; }

    /// <summary>When the path was told.</summary>
    public long currentTime { get; set; }

    public long endTime { get; set; }

    /// <summary>Server positions, from the start to the end.</summary>
    public List<Vector2Int> points { get; set; } = [];

    public ArrivedAttachment attachment { get; set; }

    /// <summary>The player's own request that began the march; 0 for none.</summary>
    public int seqId { get; set; }

    /// <summary>What the march is for. It travels with the request as one number, and comes back with the arrival.</summary>
    public readonly record struct ArrivedAttachment(EPathSource flag, int value)
    {
        public static ArrivedAttachment Unpack(int client_ret_arg) => new((EPathSource)(client_ret_arg & 0xFFFF), client_ret_arg >> 16);

        public int Pack() => (value << 16) | ((int)flag & 0xFFFF);
    }
}
