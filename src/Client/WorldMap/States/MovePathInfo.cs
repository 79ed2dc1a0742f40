using Vantor.Sys.WorldMap.Data;

namespace Vantor.Game.WorldMap.States;

/// <summary>A path in the scene, and how far the unit has come.</summary>
public sealed class MovePathInfo
{
    public List<PathSegment> segments { get; } = [];

    public int currentSegmentIndex { get; set; }

    public PathData.ArrivedAttachment callBackAttachment { get; init; }
}
