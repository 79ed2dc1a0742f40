using Vantor.Game.Map;

namespace Vantor.Controller.Scene;

/// <content>
/// Which view has the main camera, with the ground and the touches. For a moment two may be open: a battle is built before the
/// base is left, and the base is back before a visited one has gone. The one opened last is live.
/// </content>
public sealed partial class SceneController
{
    private readonly List<(Component View, CameraRules Rules)> _open = [];

    /// <summary>Null while nothing is shown through the main camera.</summary>
    public static Component? Live => singleton._open is [.., var last] ? last.View : null;

    /// <summary>A base is live: the player's own, a visited one, or a layout.</summary>
    public static bool IsBaseLive => Live is MapView or LayoutGridView;

    public static bool IsFightLive => Live is MapFight;

    public static bool IsOpen(Component view)
    {
        foreach (var (open, _) in singleton._open)
        {
            if (open == view)
            {
                return true;
            }
        }
        return false;
    }

    /// <summary>The view is live from now on, and the camera follows its rules.</summary>
    public static void Open(Component view, CameraRules rules)
    {
        singleton.Forget(view);
        singleton._open.Add((view, rules));
        CameraMove.GetInstance().Follow(rules);
    }

    /// <summary>An open view goes on with other rules, which count while it is live.</summary>
    public static void Change(Component view, CameraRules rules)
    {
        var place = singleton._open.FindIndex(open => open.View == view);
        if (place < 0)
        {
            return;
        }
        singleton._open[place] = (view, rules);
        if (Live == view)
        {
            CameraMove.GetInstance().Follow(rules);
        }
    }

    /// <summary>The view has ended. The camera changes only if nobody else has taken it.</summary>
    public static void Close(Component view)
    {
        var wasLive = Live == view;
        singleton.Forget(view);
        if (wasLive)
        {
            CameraMove.GetInstance().Follow(singleton._open is [.., var last] ? last.Rules : CameraRules.Still);
        }
    }

    private void Forget(Component view) => _open.RemoveAll(open => open.View == view);
}
