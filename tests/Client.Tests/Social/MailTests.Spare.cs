using MailMsg;
using Vantor.Sys.Mail;

namespace Vantor.Tests.Social;

/// <content>Tests of code that nothing calls yet.</content>
public sealed partial class MailTests
{
    [Fact]
    public void Mail_details_are_unknown_until_the_mailbox_is_opened()
    {
        var mails = MailSys.GetInstance();
        _game.Server!.Game.Send(new MSG_NOTICE_MAIL_LOGIN { Unread = 5 });
        _game.Server.Game.Send(new MSG_NOTICE_ADD_MAIL { MailData = { new MAIL_INFO { Type = (int)MAIL_TYPE.MtBattlefield }, new MAIL_INFO { Type = (int)MAIL_TYPE.MtSystem } } });
        _game.Until(() => mails.GetUnreadNum() == 1); // 1 means that there are new mails; how many is unknown until the mailbox is opened
        Assert.Equal((0, false), (mails.NewWarMail, mails.CheckMailIsUnReadOrUnReceive()));
        OpenMailbox();
        Assert.True(mails.CheckMailIsUnReadOrUnReceive());
    }
}
