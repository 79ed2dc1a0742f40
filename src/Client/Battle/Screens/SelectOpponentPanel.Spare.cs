namespace Vantor.UI.Battle;

/// <content>Ready for use, called by nothing yet.</content>
public sealed partial class SelectOpponentPanel
{
    /// <summary>Hides the panel during the tutorial, so that the whole field can be seen.</summary>
    public void GuideHideView() => SkinObject.SetActive(false);
}
