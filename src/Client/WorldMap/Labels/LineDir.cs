namespace Vantor.UI.World;

/// <summary>
/// A direction on the screen: that of an edge of the interface, or that in which a marker on the map moves when the interface covers it.
/// </summary>
public enum LineDir
{
    Horizontal,
    Vertical,
}
