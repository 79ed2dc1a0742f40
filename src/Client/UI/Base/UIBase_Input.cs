namespace Vantor.UI.Base;

/// <summary>A dialog that wants an answer; a new one closes the one before it, unless that waits.</summary>
public abstract class UIBase_Input : UIBase
{
    protected UIBase_Input()
    {
        OpenAnimatonId = 25;
        CloseAnimatonId = 26;
    }

    public sealed override UILayer GetLayer() => UILayer.Input;

    /// <summary>
    /// It neither closes the dialog before it nor is closed by the next one: the upper one is answered first. For what comes by
    /// itself, and for what would be lost.
    /// </summary>
    public virtual bool Waits => false;

    /// <summary>What lies below the dialog is dimmed, and a touch beside the dialog closes it.</summary>
    public virtual bool NeedShowPanelBase() => true;
}
