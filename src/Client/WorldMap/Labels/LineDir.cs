namespace Vantor.UI.World;

/// <summary>The direction of a line or a movement on the screen.</summary>
public enum LineDir
{
    Horizontal,
    Vertical,
}
