namespace Vantor.Game.WorldMap;

/// <content>These members are ready for use, but nothing calls them yet.</content>
public sealed partial class ExploredData
{
    public bool GetExplored(Vector3 point) => FindChunk(point, out var cell) is { } chunk && chunk.GetExplored(cell);
}
