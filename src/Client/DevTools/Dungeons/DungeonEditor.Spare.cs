namespace Vantor.DevTools.Dungeons;

/// <content>Ready for use, called by nothing yet.</content>
public sealed partial class DungeonEditor
{
    /// <summary>
    /// Whether all plots next to a place are connected to the core. If there is only one, returns true without checking it. If there
    /// is none, returns false.
    /// </summary>
    public static bool IsBuildingConnection(Vector2 pos, Vector2 buildingSize)
    {
        var neighbours = Neighbours(pos, buildingSize);
        return neighbours.Count == 1 || (neighbours.Count > 1 && neighbours.TrueForAll(IsConnection));
    }
}
