using Vantor.UI.Main;
using static Vantor.UI.Main.Balance;

namespace Vantor.UI.Build;

/// <summary>Methods that the panels about a building share.</summary>
internal static class BuildingPanels
{
    /// <summary>Shows a text below an info button.</summary>
    public static void ShowTip(SceneObject button, int textId) => MessagePanelMgr.GetInstance().ShowTip(
        Text(textId), button, OffectX: 0, OffsetY: -0.5f, TipPivotX: 0.5f, TipPivotY: 1, FixWidth: 300, FixHeight: 400, horizontalFit: FitMode.Unconstrained);

    /// <summary>Shows the gems, and the other resources that the building costs.</summary>
    public static void ShowBalances(SceneObject bar, bool gold, bool crystal) =>
        bar.GetOrAddComponent<PlayerResourcesPanel>().Show(gold ? Gold : default, crystal ? Crystal : default, Gems);
}
