namespace Vantor.UI.World;

/// <summary>The direction of an edge, or the axis along which markers are moved.</summary>
public enum LineDir
{
    Horizontal,
    Vertical,
}
