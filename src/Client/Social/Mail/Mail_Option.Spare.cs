namespace Vantor.UI.Mail;

/// <content>These members are ready for use, but nothing calls them yet.</content>
public sealed partial class Mail_Option
{
    /// <summary>Removes the check mark from this option of the survey.</summary>
    public void UnSelState() => go_Sel.SetActive(false);
}
