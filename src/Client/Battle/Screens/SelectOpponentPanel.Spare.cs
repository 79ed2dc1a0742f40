namespace Vantor.UI.Battle;

/// <content>Ready for use, called by nothing yet.</content>
public sealed partial class SelectOpponentPanel
{
    /// <summary>The tutorial wants the field for itself.</summary>
    public void GuideHideView() => SkinObject.SetActive(false);
}
