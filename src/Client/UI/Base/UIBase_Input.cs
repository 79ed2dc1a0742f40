namespace Vantor.UI.Base;

/// <summary>Base class of dialogs that want an answer. A new one closes the open one, unless <see cref="StaysOpen"/> is true for either.</summary>
public abstract class UIBase_Input : UIBase
{
    protected UIBase_Input()
    {
        OpenAnimatonId = 25; // grows while it fades in
        CloseAnimatonId = 26; // shrinks while it fades out
    }

    public sealed override UILayer GetLayer() => UILayer.Input;

    /// <summary>
    /// Whether the dialog stays open when another dialog opens, and doesn't close others itself. For dialogs that open by themselves, and for those whose
    /// input would be lost.
    /// </summary>
    public virtual bool StaysOpen => false;

    /// <summary>Whether everything behind the dialog is dimmed, and a click beside the dialog closes it.</summary>
    public virtual bool NeedShowPanelBase() => true;
}
