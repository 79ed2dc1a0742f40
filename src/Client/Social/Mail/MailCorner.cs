using Vantor.Sys.Mail;
using Vantor.UI.Mail;

namespace Vantor.UI.Main;

/// <summary>The way to the player's mail. It also has the mail to everyone sent that the server only announces. At login it does so before there is a main screen.</summary>
public sealed class MailCorner : MainCorner
{
    /// <param name="tab">The first that has something unread, if none is wanted.</param>
    public static void OnBtn_MailClick(int? tab)
    {
        var mailbox = UIMgr.instance.OpenPanel<MailListPanel>();
        if (tab is { } wanted)
        {
            mailbox.SelectMailTabShow(wanted);
        }
    }

    /// <summary>Something can be claimed or read.</summary>
    public static bool ShowMailFlag() => MailSys.GetInstance().GetAttachmentNum() > 0 || MailSys.GetInstance().GetUnreadNum() > 0;

    protected override void Created()
    {
        InitMail();
        RegisterSysMsg_Mail();
    }

    private static void InitMail()
    {
        if (MailSys.GetInstance().HasGlobalMail)
        {
            MailSys.GetInstance().RequestGlobalMail();
        }
    }

    private void RegisterSysMsg_Mail() => this.Hear(SysMessageTypes.SMT_Mail_NoticeGlobalMail, MailSys.GetInstance().RequestGlobalMail);
}
