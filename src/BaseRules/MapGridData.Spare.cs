namespace Vantor.Game.Map;

/// <content>These members are ready for use, but nothing calls them yet.</content>
public sealed partial class MapGridData
{
    // This project is built without the engine, so it has no type for scene objects.

    /// <summary>The scene object that a view has placed on the cell's ground; null if there is none.</summary>
    public object? gridGo;

    /// <summary>The scene object that shows the cell's name to developers; null if there is none.</summary>
    public object? gridTxt;
}
