namespace Vantor.Sys.Mail;

/// <content>These members are ready for use, but nothing calls them yet.</content>
public sealed partial class MailSys
{
    /// <summary>Whether any mail is unread or not claimed. Mails without gifts can't be claimed, so they always count.</summary>
    public bool CheckMailIsUnReadOrUnReceive() => MailData?.MailData.Any(static mail => mail.MailStatus is not { ReadFlag: true, GotFlag: true }) == true;
}
