namespace Vantor.UI.UIAnimation;

/// <summary>The animation of a clicked button, by its id in the table of interface animations.</summary>
public enum ButtonAnimatonType
{
    NONE = 0,
    NORMAL = 20,
}
