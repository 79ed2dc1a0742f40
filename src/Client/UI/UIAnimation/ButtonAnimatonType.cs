namespace Vantor.UI.UIAnimation;

/// <summary>What a button does when pressed: numbers in the table of interface animations.</summary>
public enum ButtonAnimatonType
{
    NONE = 0,
    NORMAL = 20,
}
