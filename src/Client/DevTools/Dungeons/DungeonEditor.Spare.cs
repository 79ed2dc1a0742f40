namespace Vantor.DevTools.Dungeons;

/// <content>Ready for use, called by nothing yet.</content>
public sealed partial class DungeonEditor
{
    /// <summary>
    /// Whether the plots next to a place are connected to the core. A single plot counts as connected; without any plot the
    /// result is false.
    /// </summary>
    public static bool IsBuildingConnection(Vector2 pos, Vector2 buildingSize)
    {
        var neighbours = Neighbours(pos, buildingSize);
        return neighbours.Count == 1 || (neighbours.Count > 1 && neighbours.TrueForAll(IsConnection));
    }
}
