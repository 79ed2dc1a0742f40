namespace Vantor.UI.Base;

/// <summary>The layers of the interface. Later ones are on top.</summary>
public enum UILayer
{
    None = 0,
    Main = 1,
    Panel = 2,
    Info = 3,
    Input = 4,
    Tips = 5,
    Msg = 6,
    Guide = 7,
    Max = 8,

    /// <summary>Catches every click while it is shown.</summary>
    Block = 9,
}
