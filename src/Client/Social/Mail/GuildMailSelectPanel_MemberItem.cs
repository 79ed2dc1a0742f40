using Vantor.UI.Guild;

namespace Vantor.UI.Mail;

/// <summary>A member who gets the letter or not.</summary>
public sealed class GuildMailSelectPanel_MemberItem : Component
{
    private ControlIndex _controls = null!;
    private MailSendMember sendMember = null!;

    public void InitMemberItem(MailSendMember aMember)
    {
        sendMember = aMember;
        MemberItem.Write(_controls, aMember.Member, "Image_Head");
        _controls.Get<Label>("Text_Lv").Text = GameStringMgr.GetInstance().GetLv() + aMember.Member.Level;
        _controls.Get("Image_Select").SetActive(aMember.IsSelected);
    }

    protected override void Created()
    {
        _controls = GetComponent<ControlIndex>()!;
        _controls.OnClick("Button_Select", () =>
        {
            sendMember.IsSelected = !sendMember.IsSelected;
            _controls.Get("Image_Select").SetActive(sendMember.IsSelected);
        });
    }
}
