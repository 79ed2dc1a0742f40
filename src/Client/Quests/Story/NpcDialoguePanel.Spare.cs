namespace Vantor.UI.Dialogue;

/// <content>Ready for use, called by nothing yet.</content>
public sealed partial class NpcDialoguePanel
{
    /// <summary>For a button that calls the conversation off.</summary>
    public void OnBtnCloseClick() => Close();
}
