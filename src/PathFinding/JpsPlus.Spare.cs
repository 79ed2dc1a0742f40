namespace Vantor.PathFinding;

/// <content>These members are ready for use, but nothing calls them yet.</content>
public sealed partial class JpsPlus
{
    /// <summary>The width of the map in cells; 0 without a map.</summary>
    public int GetMapWidth() => _obstacles?.Width ?? 0;

    /// <summary>The height of the map in cells; 0 without a map.</summary>
    public int GetMapHeight() => _obstacles?.Height ?? 0;
}
