namespace Vantor.Controller.Sound;

/// <summary>The click sounds of buttons. The sound table uses these numbers.</summary>
public enum ButtonSoundType
{
    NONE = 0,
    Nomal = 1,
    Tab = 2,
    Selected = 3,
    Back = 4,
    Confirm = 5,
    Cancel = 6,
    Map = 7,
    Use = 8,
}
