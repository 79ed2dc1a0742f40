namespace Vantor.UI.Battle;

/// <content>These members are ready for use, but nothing calls them yet.</content>
public sealed partial class BattleInfoPanel
{
    /// <summary>Hides the space for loot during the battle. Nothing fills it yet.</summary>
    public void HideGetResGo() => Controls.Get("GO_GetRes").SetActive(false);
}
