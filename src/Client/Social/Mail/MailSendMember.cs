using GuildMsg;

namespace Vantor.UI.Mail;

/// <summary>A guild member who can be selected as a recipient of a mail.</summary>
public sealed class MailSendMember(MEMBER_LIST_ITEM member)
{
    public MEMBER_LIST_ITEM Member => member;

    /// <summary>Whether the member is selected, as all members are at first.</summary>
    public bool IsSelected { get; set; } = true;
}
