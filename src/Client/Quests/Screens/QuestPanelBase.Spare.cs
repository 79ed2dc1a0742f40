namespace Vantor.UI.Quest;

/// <content>These members are ready for use, but nothing calls them yet.</content>
public abstract partial class QuestPanelBase
{
    /// <summary>Makes the reward boxes that can be opened shine again, after <see cref="StopEffect"/>.</summary>
    public virtual void PlayEffect()
    {
    }
}
