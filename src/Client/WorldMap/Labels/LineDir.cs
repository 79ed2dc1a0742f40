namespace Vantor.UI.World;

/// <summary>The direction of a line on the screen, or of a movement. Markers of the world map are moved that way when the interface covers them.</summary>
public enum LineDir
{
    Horizontal,
    Vertical,
}
