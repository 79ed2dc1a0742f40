namespace Vantor.UI.Base;

/// <summary>The layers of the interface. Later ones are on top.</summary>
public enum UILayer
{
    None = 0,
    /// <summary>The main screen, behind everything else.</summary>
    Main = 1,
    /// <summary>Screens.</summary>
    Panel = 2,
    /// <summary>Panels with information.</summary>
    Info = 3,
    /// <summary>Dialogs that ask the player something.</summary>
    Input = 4,
    /// <summary>Tips and other small panels.</summary>
    Tips = 5,
    /// <summary>Short messages.</summary>
    Msg = 6,
    /// <summary>The tutorial.</summary>
    Guide = 7,
    /// <summary>Not a layer: one more than the last layer with panels.</summary>
    Max = 8,

    /// <summary>Catches every click while it is shown.</summary>
    Block = 9,
}
