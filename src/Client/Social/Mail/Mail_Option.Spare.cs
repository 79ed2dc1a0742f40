namespace Vantor.UI.Mail;

/// <content>Ready for use, called by nothing yet.</content>
public sealed partial class Mail_Option
{
    /// <summary>Removes the check mark from this option of the survey.</summary>
    public void UnSelState() => go_Sel.SetActive(false);
}
