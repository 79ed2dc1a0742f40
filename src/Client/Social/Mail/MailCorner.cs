using Vantor.Sys.Mail;
using Vantor.UI.Mail;

namespace Vantor.UI.Main;

/// <summary>The mail's part of the main screen. Also loads global mails, which go to all players, when the server announces them.</summary>
public sealed class MailCorner : MainCorner
{
    /// <param name="tab">Index of the tab to open; null for the mails from the game, or from the guild if there are none from the game.</param>
    public static void OnBtn_MailClick(int? tab)
    {
        var mailbox = UIMgr.instance.OpenPanel<MailListPanel>();
        if (tab is { } wanted)
        {
            mailbox.SelectMailTabShow(wanted);
        }
    }

    /// <summary>Whether there are gifts to claim or mails to read.</summary>
    public static bool ShowMailFlag() => MailSys.GetInstance().GetAttachmentNum() > 0 || MailSys.GetInstance().GetUnreadNum() > 0;

    protected override void Created()
    {
        InitMail();
        RegisterSysMsg_Mail();
    }

    /// <summary>Requests global mails, if the server announced them before the main screen existed.</summary>
    private static void InitMail()
    {
        if (MailSys.GetInstance().HasGlobalMail)
        {
            MailSys.GetInstance().RequestGlobalMail();
        }
    }

    private void RegisterSysMsg_Mail() => this.Hear(SysMessageTypes.SMT_Mail_NoticeGlobalMail, MailSys.GetInstance().RequestGlobalMail);
}
