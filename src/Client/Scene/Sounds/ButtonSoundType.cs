namespace Vantor.Controller.Sound;

/// <summary>The click sounds of buttons. The sound table uses these numbers.</summary>
public enum ButtonSoundType
{
    NONE = 0,
    Nomal = 1,
    /// <summary>For tabs, switches and hero cards.</summary>
    Tab = 2,
    /// <summary>For buttons that select something. For this value, <c>AddClickEffects</c> plays the sound <see cref="Tab"/>.</summary>
    Selected = 3,
    Back = 4,
    Confirm = 5,
    Cancel = 6,
    Map = 7,
    Use = 8,
}
