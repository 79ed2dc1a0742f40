namespace Vantor.DevTools.Dungeons;

/// <content>These members are ready for use, but nothing calls them yet.</content>
public sealed partial class DungeonEditor
{
    /// <summary>Whether all neighbours of a plot are connected to the core. If there is only one neighbour, returns true without checking it.</summary>
    public static bool IsBuildingConnection(Vector2 pos, Vector2 buildingSize)
    {
        var neighbours = Neighbours(pos, buildingSize);
        return neighbours.Count == 1 || (neighbours.Count > 1 && neighbours.TrueForAll(IsConnection));
    }
}
