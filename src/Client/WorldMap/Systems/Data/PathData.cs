namespace Vantor.Sys.WorldMap.Data;

/// <summary>The path of an island or a monster, and the times of its march. A march is any movement along a path, even if an island sails.</summary>
public sealed class PathData
{
    public ulong unitId { get; set; }

    /// <summary>Start of the march in milliseconds. Only meaningful in comparison with <see cref="currentTime"/> and <see cref="endTime"/>.</summary>
    public long startTime { get; set; }

    /// <summary>When the path was received, in milliseconds on the same clock as <see cref="startTime"/>.</summary>
    public long currentTime { get; set; }

    /// <summary>End of the march in milliseconds, on the same clock as <see cref="startTime"/>.</summary>
    public long endTime { get; set; }

    /// <summary>The corners of the path in the server's coordinates, from the start to the end.</summary>
    public List<Vector2Int> points { get; set; } = [];

    /// <summary>The purpose of the march.</summary>
    public ArrivedAttachment attachment { get; set; }

    /// <summary>Number of the player's request that started the march; 0 for none.</summary>
    public int seqId { get; set; }

    /// <summary>
    /// The purpose of a march, or of a jump (the island disappears and appears elsewhere). The client sends the purpose as one packed number, which
    /// the server returns with the island's record.
    /// </summary>
    /// <param name="value">Row id of the target in the table of NPCs, or user id of the captain to follow; 0 for none. Only the lower 16 bits are sent.</param>
    public readonly record struct ArrivedAttachment(EPathSource flag, int value)
    {
        public static ArrivedAttachment Unpack(int client_ret_arg) => new((EPathSource)(client_ret_arg & 0xFFFF), client_ret_arg >> 16);

        public int Pack() => (value << 16) | ((int)flag & 0xFFFF);
    }
}
