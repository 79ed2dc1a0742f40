namespace Vantor.Game.WorldMap;

/// <summary>A rectangle of chunks from <see cref="Low"/> to <see cref="High"/>, both included.</summary>
public readonly record struct ChunkArea(Vector2Int Low, Vector2Int High)
{
    /// <summary>An area without any chunk.</summary>
    public static readonly ChunkArea None = new(default, new Vector2Int(-1, -1));

    public bool Contains(Vector2Int chunk) => chunk.x >= Low.x && chunk.x <= High.x && chunk.y >= Low.y && chunk.y <= High.y;

    /// <summary>Compares this area with the previous one, and calls the action for each chunk that only one of them contains.</summary>
    /// <param name="last">The previous area.</param>
    /// <param name="onChange">Gets the chunk, and whether it is new: true if only this area contains it, false if only the previous one does.</param>
    public void ForEachChange(ChunkArea last, Action<Vector2Int, bool> onChange)
    {
        ForEachOutside(last, onChange, isNew: true);
        last.ForEachOutside(this, onChange, isNew: false);
    }

    private void ForEachOutside(ChunkArea other, Action<Vector2Int, bool> onChange, bool isNew)
    {
        for (var x = Low.x; x <= High.x; x++)
        {
            for (var z = Low.y; z <= High.y; z++)
            {
                if (!other.Contains(new Vector2Int(x, z)))
                {
                    onChange(new Vector2Int(x, z), isNew);
                }
            }
        }
    }
}
