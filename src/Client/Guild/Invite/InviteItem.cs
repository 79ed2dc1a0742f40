using MailMsg;
using Vantor.Sys.Mail;

namespace Vantor.UI.Guild.Invite;

/// <summary>A row with a guild that has invited the player.</summary>
public sealed class InviteItem : SkinPart, ISelectableItem
{
    private MAIL_INFO mailInfo = new();
    private int _index;

    /// <summary>Raised when the player clicks the row; the argument is the mail with the invitation.</summary>
    public event Action<MAIL_INFO>? InviteItemClickEvent;

    public void InitItem(int index, MAIL_INFO mail)
    {
        _index = index;
        mailInfo = mail;
        var guild = mail.Sheet is { Type: MAIL_SHEET_TYPE.MstGuildInvitation, Invitation: { } invitation } ? invitation : new();
        Controls.Get<Image>("Image_Icon").Sprite = UIResourcesMgr.GetInstance().GetGuildFlagIconByIndex(guild.Flag);
        Controls.Get<Label>("Text_Name").Text = $"[{Label.Escape(guild.ShortName)}]{Label.Escape(guild.Name)}";
        Controls.Get<Label>("Text_Power").Text = UITools.GetInstance().ShowNumber(guild.FightingPower);
        Controls.Get<Label>("Text_CurNum").Text = $"{guild.CurMembers}/{guild.MaxMembers}";
        Controls.Get<Label>("Text_Lang").Text = LanguageType.NameOf(guild.LanguageType);
    }

    public void SetSelected(bool selected) => Controls.Get("Image_Sel").SetActive(selected);

    public int GetItemId() => _index;

    /// <summary>Registers the click on the row, which also marks all invitations as read.</summary>
    protected override void Created() => GetComponent<Button>()!.Clicked.Add(() =>
    {
        MailSys.GetInstance().MailOperation(MailId: 0, MAIL_ACTION.MaBatchRead, MAIL_TYPE.MtNone); // without an id and a type, the server marks all invitations
        InviteItemClickEvent?.Invoke(mailInfo);
    });
}
