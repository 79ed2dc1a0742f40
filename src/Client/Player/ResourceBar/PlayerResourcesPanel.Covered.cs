using GameUtils;

namespace Vantor.UI.Main;

/// <content>The part that hides the bar while another open panel shows its own bar.</content>
public sealed partial class PlayerResourcesPanel
{
    /// <summary>All bars of open panels. Only the last one is visible.</summary>
    private static readonly List<PlayerResourcesPanel> _bars = [];

    /// <summary>Shows the bar of a screen that has come to the top again, and hides all others.</summary>
    internal static void BringToFront(SceneObject screen)
    {
        if (_bars.FindLast(bar => bar.Transform.IsChildOf(screen.Transform)) is var bar && bar != null)
        {
            _bars.Remove(bar);
            _bars.Add(bar);
            ShowTopBar();
        }
    }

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
