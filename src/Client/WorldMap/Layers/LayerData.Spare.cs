namespace Vantor.Game.WorldMap;

/// <content>These members are ready for use, but nothing calls them yet.</content>
public abstract partial class LayerData
{
    /// <summary>Returns the number of a chunk, which is unique on its layer.</summary>
    public int GetCombineChunkIndex(int x, int z) => x + (z * chunkResoX);
}
