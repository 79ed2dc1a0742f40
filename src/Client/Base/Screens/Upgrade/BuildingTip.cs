namespace Vantor.UI.Build;

/// <summary>What the windows about a building have in common.</summary>
internal static class BuildingTip
{
    /// <summary>A text below an info button.</summary>
    public static void Show(SceneObject button, int textId) => MessagePanelMgr.GetInstance().ShowTip(
        Text(textId), button, 0, -0.5f, 0.5f, 1, 300, 400, Alignment.UpperLeft, FitMode.Unconstrained, FitMode.Preferred);

    /// <summary>Of a resource bar, only what matters here.</summary>
    public static void ShowBalances(SceneObject bar, bool gold, bool crystal)
    {
        var controls = bar.Controls();
        controls.Get("Btn_Glod").SetActive(gold);
        controls.Get("Btn_Crystal").SetActive(crystal);
    }
}
