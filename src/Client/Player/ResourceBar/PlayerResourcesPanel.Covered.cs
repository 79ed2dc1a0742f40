using GameUtils;

namespace Vantor.UI.Main;

/// <content>The part of the bar that hides it while a panel above has a bar of its own.</content>
public sealed partial class PlayerResourcesPanel
{
    /// <summary>All bars of open panels, the newest last.</summary>
    private static readonly List<PlayerResourcesPanel> _bars = [];

    /// <summary>Adds this bar as the newest one, which hides all others.</summary>
    private void CoverOtherBars()
    {
        if (_bars.Count == 0)
        {
            ProcessWide.AddReset(_bars.Clear); // for tests, which start several games in a process
        }
        _bars.Add(this);
        ShowTopBar();
    }

    /// <summary>Removes this bar, and shows the bar below it again.</summary>
    private void UncoverOtherBars()
    {
        _bars.Remove(this);
        ShowTopBar();
    }

    private static void ShowTopBar()
    {
        foreach (var bar in _bars)
        {
            bar.Owner.GetOrAddComponent<CanvasGroup>().Alpha = bar == _bars[^1] ? 1 : 0;
        }
    }
}
