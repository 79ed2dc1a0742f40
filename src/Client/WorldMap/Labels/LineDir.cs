namespace Vantor.UI.World;

/// <summary>A direction on the screen: that of an edge of the interface, or the one in which the world map's markers make room for it.</summary>
public enum LineDir
{
    Horizontal,
    Vertical,
}
