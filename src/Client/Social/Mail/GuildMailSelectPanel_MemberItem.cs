using Vantor.UI.Guild;

namespace Vantor.UI.Mail;

/// <summary>A row with a guild member who can be selected as a recipient of the mail.</summary>
public sealed class GuildMailSelectPanel_MemberItem : SkinPart
{
    private MailSendMember sendMember = null!;

    public void InitMemberItem(MailSendMember aMember)
    {
        sendMember = aMember;
        // Says how long the member has been offline, even if it is more than a week.
        MemberItem.Write(Controls, aMember.Member, "Image_Head", showsFullAbsence: true);
        Controls.Get<Label>("Text_Lv").Text = GameStringMgr.GetInstance().GetLv() + aMember.Member.Level;
        Controls.Get("Image_Select").SetActive(aMember.IsSelected);
    }

    protected override void Created()
    {
        Controls.OnClick("Button_Select", () =>
        {
            sendMember.IsSelected = !sendMember.IsSelected;
            Controls.Get("Image_Select").SetActive(sendMember.IsSelected);
        });
    }
}
