namespace Vantor.Game.WorldMap;

/// <content>Ready for use, called by nothing yet.</content>
public abstract partial class LayerData
{
    /// <summary>Each chunk of the layer has a number of its own.</summary>
    public int GetCombineChunkIndex(int x, int z) => x + (z * chunkResoX);
}
