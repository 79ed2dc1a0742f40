namespace Vantor.UI.World;

public enum LineDir
{
    Horizontal,
    Vertical,
}
