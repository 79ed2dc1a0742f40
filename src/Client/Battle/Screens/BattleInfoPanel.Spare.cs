namespace Vantor.UI.Battle;

/// <content>Ready for use, called by nothing yet.</content>
public sealed partial class BattleInfoPanel
{
    /// <summary>Where a fight brings nothing before its end.</summary>
    public void HideGetResGo() => Controls.Get("GO_GetRes").SetActive(false);
}
