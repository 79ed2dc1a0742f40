using Vantor.UI.Main;

namespace Vantor.UI.Quest;

/// <summary>Base class for the pages of the quest panel. Each tab has one.</summary>
public abstract partial class QuestPanelBase : SkinPart
{
    public delegate void CloseEvent();

    /// <summary>Raised when the player leaves to work on a quest.</summary>
    public event CloseEvent? OnCloseEvent;

    /// <summary>Raised when the animation of a reward is over, and everything has to be updated.</summary>
    public event Action? OnRefresh;

    /// <summary>Updates the page. Returns whether there is anything to show.</summary>
    public virtual bool Show() => false;

    /// <summary>Updates only what changes when a reward is claimed, or when heroes are sent on a quest.</summary>
    public virtual void Refresh()
    {
    }

    /// <summary>
    /// Plays the animation of a reward, if the page has claimed one. Returns whether an animation plays; <see cref="OnRefresh"/> is raised when it is over.
    /// </summary>
    /// <param name="ok">Whether the server has granted the reward.</param>
    /// <param name="resourceBar">The resource bar to which the rewards fly.</param>
    public virtual bool PlayeRewardEffect(bool ok, PlayerResourcesPanel? resourceBar) => false;

    /// <summary>Called when the quest panel closes, to stop animations.</summary>
    public virtual void StopEffect()
    {
    }

    /// <summary>Whether the page's list is empty, which means that nothing is left to do.</summary>
    public virtual bool QuestOver() => false;

    /// <summary>Reports that the player leaves to work on a quest, so that the quest panel closes.</summary>
    public virtual void Close() => OnCloseEvent?.Invoke();

    protected void RaiseRefresh() => OnRefresh?.Invoke();
}
