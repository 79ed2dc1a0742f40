namespace Vantor.UI.Battle;

/// <content>Ready for use, called by nothing yet.</content>
public sealed partial class SelectOpponentPanel
{
    /// <summary>Hides the panel, so that the tutorial has the field to itself.</summary>
    public void GuideHideView() => SkinObject.SetActive(false);
}
