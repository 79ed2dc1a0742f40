using MailMsg;

namespace Vantor.Sys.Mail;

public static class MailInfoExtension
{
    /// <summary>True while there is something left to take.</summary>
    public static bool HasGifts(this MAIL_INFO mail) => !mail.MailStatus.GotFlag && mail.ItemData.Count + mail.ResourceData.Count > 0;
}
