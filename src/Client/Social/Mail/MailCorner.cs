using Vantor.Sys.Mail;

namespace Vantor.UI.Main;

/// <summary>Has the mail to everyone sent that the server only announces. At login it does so before there is a main screen.</summary>
public sealed class MailCorner : MainCorner
{
    protected override void Created()
    {
        if (MailSys.GetInstance().HasGlobalMail)
        {
            MailSys.GetInstance().RequestGlobalMail();
        }
        this.Hear(SysMessageTypes.SMT_Mail_NoticeGlobalMail, MailSys.GetInstance().RequestGlobalMail);
    }
}
