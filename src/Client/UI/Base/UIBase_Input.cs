namespace Vantor.UI.Base;

/// <summary>A dialog that wants an answer; a new one closes the one before it, or lets it wait.</summary>
public abstract class UIBase_Input : UIBase
{
    protected UIBase_Input()
    {
        OpenAnimatonId = 25;
        CloseAnimatonId = 26;
    }

    public sealed override UILayer GetLayer() => UILayer.Input;

    /// <summary>What lies below the dialog is dimmed, and a touch beside the dialog closes it.</summary>
    public virtual bool NeedShowPanelBase() => true;

    /// <summary>What comes in between can't end the dialog, only cover it for a while: something in it would be lost.</summary>
    public virtual bool Waits => false;
}
