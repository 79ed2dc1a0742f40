namespace Vantor.UI.Battle;

/// <content>Ready for use, called by nothing yet.</content>
public sealed partial class BattleInfoPanel
{
    /// <summary>Hides the space for loot during the battle. Nothing fills it yet.</summary>
    public void HideGetResGo() => Controls.Get("GO_GetRes").SetActive(false);
}
