using GuildMsg;

namespace Vantor.UI.Mail;

/// <summary>A guild member who can be selected as a recipient of a mail.</summary>
public sealed class MailSendMember(MEMBER_LIST_ITEM member)
{
    public MEMBER_LIST_ITEM Member => member;

    /// <summary>Whether the mail is sent to the member. At first, all members are selected.</summary>
    public bool IsSelected { get; set; } = true;
}
