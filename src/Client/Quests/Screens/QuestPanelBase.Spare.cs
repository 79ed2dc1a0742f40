namespace Vantor.UI.Quest;

/// <content>Ready for use, called by nothing yet.</content>
public abstract partial class QuestPanelBase
{
    /// <summary>Makes the reward boxes that can be opened shine again, after <see cref="StopEffect"/>.</summary>
    public virtual void PlayEffect()
    {
    }
}
