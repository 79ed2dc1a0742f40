namespace Vantor.UI.Base;

/// <summary>A dialog that wants an answer; a new one closes the one before it.</summary>
public abstract class UIBase_Input : UIBase
{
    protected UIBase_Input()
    {
        OpenAnimatonId = 25;
        CloseAnimatonId = 26;
    }

    public sealed override UILayer GetLayer() => UILayer.Input;

    /// <summary>Whether a touch beside the dialog closes it now.</summary>
    public virtual bool ClosesBeside => true;

    /// <summary>What lies below the dialog is dimmed, and takes the touches beside it.</summary>
    public virtual bool NeedShowPanelBase() => true;
}
