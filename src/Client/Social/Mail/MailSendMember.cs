using GuildMsg;

namespace Vantor.UI.Mail;

/// <summary>Someone who may get a letter to the guild.</summary>
public sealed class MailSendMember(MEMBER_LIST_ITEM member)
{
    public MEMBER_LIST_ITEM Member => member;

    public bool IsSelected { get; set; } = true;
}
