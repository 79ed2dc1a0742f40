namespace Vantor.Game.WorldMap;

/// <content>Ready for use, called by nothing yet.</content>
public sealed partial class ExploredData
{
    public bool GetExplored(Vector3 point) => FindChunk(point, out var cell) is { } chunk && chunk.GetExplored(cell);
}
