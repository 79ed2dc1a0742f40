using Vantor.UI.Main;

namespace Vantor.UI.Quest;

/// <summary>What a tab of the quest screen shows. The screen stands around it and passes on what the server says.</summary>
public abstract class QuestPanelBase : SkinPart
{
    public delegate void CloseEvent();

    /// <summary>The player leaves the quests for where one of them leads.</summary>
    public event CloseEvent? OnCloseEvent;

    /// <summary>Rewards have flown to the bar: everything is to be shown anew.</summary>
    public event Action? OnRefresh;

    /// <returns>Whether there is a list at all.</returns>
    public virtual bool Show() => false;

    public virtual void Refresh()
    {
    }

    /// <summary>The server has answered to a claim.</summary>
    /// <returns>Whether something flies now; when it has landed, <see cref="OnRefresh"/> follows.</returns>
    public virtual bool PlayeRewardEffect(bool ok, PlayerResourcesPanel? balances) => false;

    public virtual void PlayEffect()
    {
    }

    public virtual void StopEffect()
    {
    }

    /// <summary>Nothing is left to do here.</summary>
    public virtual bool QuestOver() => false;

    public virtual void Close() => OnCloseEvent?.Invoke();

    protected void ShowAnew() => OnRefresh?.Invoke();
}
