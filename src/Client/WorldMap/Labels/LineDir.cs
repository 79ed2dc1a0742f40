namespace Vantor.UI.World;

/// <summary>The direction of an edge on the screen, or the axis along which a marker moves when a part of the interface covers it.</summary>
public enum LineDir
{
    Horizontal,
    Vertical,
}
