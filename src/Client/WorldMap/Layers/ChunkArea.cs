namespace Vantor.Game.WorldMap;

/// <summary>A rectangle of chunks, including those at both corners.</summary>
public readonly record struct ChunkArea(Vector2Int Low, Vector2Int High)
{
    public static readonly ChunkArea None = new(default, new Vector2Int(-1, -1));

    public bool Contains(Vector2Int chunk) => chunk.x >= Low.x && chunk.x <= High.x && chunk.y >= Low.y && chunk.y <= High.y;

    /// <summary>Calls <paramref name="tell"/> for each chunk that is new since the last area (true), and for each that is gone (false).</summary>
    public void TellChanges(ChunkArea last, Action<Vector2Int, bool> tell)
    {
        ForEachOutside(last, tell, true);
        last.ForEachOutside(this, tell, false);
    }

    private void ForEachOutside(ChunkArea other, Action<Vector2Int, bool> tell, bool isNew)
    {
        for (var x = Low.x; x <= High.x; x++)
        {
            for (var z = Low.y; z <= High.y; z++)
            {
                if (!other.Contains(new Vector2Int(x, z)))
                {
                    tell(new Vector2Int(x, z), isNew);
                }
            }
        }
    }
}
