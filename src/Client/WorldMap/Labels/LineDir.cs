namespace Vantor.UI.World;

/// <summary>The direction of a line on the screen, or of a movement along it.</summary>
public enum LineDir
{
    Horizontal,
    Vertical,
}
