namespace Vantor.UI.Mail;

/// <content>Ready for use, called by nothing yet.</content>
public sealed partial class Mail_Option
{
    /// <summary>Marks the answer as not selected.</summary>
    public void UnSelState() => go_Sel.SetActive(false);
}
