namespace Vantor.UI.Quest;

/// <content>Ready for use, called by nothing yet.</content>
public abstract partial class QuestPanelBase
{
    /// <summary>Makes the reward boxes shine again that can be opened, after <see cref="StopEffect"/>. Does nothing in panels without boxes.</summary>
    public virtual void PlayEffect()
    {
    }
}
