namespace Vantor.Game.Map;

/// <content>Ready for use, called by nothing yet.</content>
public sealed partial class MapGridData
{
    /// <summary>The scene object that shows the cell's name to developers; null if there is none. This project is built without the engine, and so has no type for it.</summary>
    public object? gridTxt;
}
