using Vantor.Game.Map;

namespace Vantor.Controller.Scene;

/// <content>
/// The open views. One of them is live: it has the main camera and receives the touches. Two views can be open for a moment: a
/// battle is created before the island is left, and the island returns before a visited island closes. The view that was opened last is live.
/// </content>
public sealed partial class SceneController
{
    private readonly List<(Component View, CameraRules Rules)> _openViews = [];

    /// <summary>The view that uses the main camera; null if there is none.</summary>
    public static Component? Live => singleton._openViews is [.., var last] ? last.View : null;

    /// <summary>Whether an island is live: the player's own, a visited one, a layout, or the guild's territory.</summary>
    public static bool IsIslandLive => Live is MapView or LayoutGridView;

    /// <summary>Whether a battlefield is live.</summary>
    public static bool IsBattleLive => Live is MapFight;

    public static bool IsOpen(Component view)
    {
        foreach (var (open, _) in singleton._openViews)
        {
            if (open == view)
            {
                return true;
            }
        }
        return false;
    }

    /// <summary>Makes a view live. The camera then follows the given rules.</summary>
    public static void Open(Component view, CameraRules rules)
    {
        singleton.RemoveOpenView(view);
        singleton._openViews.Add((view, rules));
        CameraMove.GetInstance().ApplyRules(rules);
    }

    /// <summary>Changes the camera rules of an open view. They apply while the view is live.</summary>
    public static void Change(Component view, CameraRules rules)
    {
        var index = singleton._openViews.FindIndex(open => open.View == view);
        if (index < 0)
        {
            return;
        }
        singleton._openViews[index] = (view, rules);
        if (Live == view)
        {
            CameraMove.GetInstance().ApplyRules(rules);
        }
    }

    /// <summary>Closes a view. If it was live, the camera follows the rules of the view that was opened before it.</summary>
    public static void Close(Component view)
    {
        var wasLive = Live == view;
        singleton.RemoveOpenView(view);
        if (wasLive)
        {
            CameraMove.GetInstance().ApplyRules(singleton._openViews is [.., var last] ? last.Rules : CameraRules.Still);
        }
    }

    private void RemoveOpenView(Component view) => _openViews.RemoveAll(open => open.View == view);
}
