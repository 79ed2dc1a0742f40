namespace Vantor.UI.Build;

/// <summary>Methods that the panels about a building share.</summary>
internal static class BuildingTip
{
    /// <summary>Shows a text below an info button.</summary>
    public static void Show(SceneObject button, int textId) => MessagePanelMgr.GetInstance().ShowTip(
        Text(textId), button, 0, -0.5f, 0.5f, 1, 300, 400, Alignment.UpperLeft, FitMode.Unconstrained, FitMode.Preferred);

    /// <summary>Shows only the resources that matter for the building.</summary>
    public static void ShowBalances(SceneObject bar, bool gold, bool crystal)
    {
        var controls = bar.Controls();
        controls.Get("Btn_Glod").SetActive(gold);
        controls.Get("Btn_Crystal").SetActive(crystal);
    }
}
