using Vantor.UI.Main;
using static Vantor.UI.Main.Balance;

namespace Vantor.UI.Build;

/// <summary>Methods that the panels about a building share.</summary>
internal static class BuildingPanels
{
    /// <summary>Shows a text below an info button.</summary>
    public static void ShowTip(SceneObject button, int textId) => MessagePanelMgr.GetInstance().ShowTip(
        Text(textId), button, OffectX: 0, OffsetY: -0.5f, TipPivotX: 0.5f, TipPivotY: 1, FixWidth: 300, FixHeight: 400, horizontalFit: FitMode.Unconstrained);

    /// <summary>Shows how many gems the player has and, if chosen, how much gold and crystal.</summary>
    public static void ShowBalances(SceneObject bar, bool showGold, bool showCrystal) =>
        bar.GetOrAddComponent<PlayerResourcesPanel>().Show(showGold ? Gold : default, showCrystal ? Crystal : default, Gems);
}
