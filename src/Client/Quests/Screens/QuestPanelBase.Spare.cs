namespace Vantor.UI.Quest;

/// <content>Ready for use, called by nothing yet.</content>
public abstract partial class QuestPanelBase
{
    /// <summary>Plays the effect of the tab.</summary>
    public virtual void PlayEffect()
    {
    }
}
