using GuildMsg;
using Vantor.Data.Language;
using Vantor.Sys;
using Vantor.UI.UIResources;

namespace Vantor.UI.Mail;

/// <summary>A member who gets the letter or not.</summary>
public sealed class GuildMailSelectPanel_MemberItem : Component
{
    private const int _ranks = 80030;

    private ControlIndex _controls = null!;
    private MailSendMember sendMember = null!;

    public void InitMemberItem(MailSendMember aMember)
    {
        sendMember = aMember;
        var member = aMember.Member;
        var texts = GameStringMgr.GetInstance();
        _controls.Get("Image_Select").SetActive(aMember.IsSelected);
        _controls.Get<Image>("Image_Head").Sprite = UIResourcesMgr.GetInstance().GetPlayerHeadIcon(member.Face);
        _controls.Get<Label>("Text_Name").Text = Label.Escape(member.Name);
        _controls.Get<Label>("Text_Lv").Text = texts.GetLv() + member.Level;
        _controls.Get<Label>("Text_Rank").Text = texts.GetGameString(_ranks + member.Rank);
        _controls.Get<Label>("Text_Power").Text = UITools.GetInstance().ShowNumber((uint)Math.Min(member.FightingPower, uint.MaxValue));
        _controls.Get<Label>("Text_OnLineState").Text = SeenAt(member);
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

    private static string SeenAt(MEMBER_LIST_ITEM member)
    {
        const int online = 80122;
        const int days = 80121;
        const int hours = 80120;
        const int minutes = 80119;
        const int longAgo = 7;
        var texts = GameStringMgr.GetInstance();
        var gone = TimeSpan.FromSeconds((long)SysMgr.GetInstance().ServerTime_Second - (long)member.OfflineTime);
        return gone switch
        {
            _ when member.OnLine => texts.GetGameString(online),
            _ when member.OfflineTime == 0 => texts.GetGameString(days, longAgo.ToString()),
            { Days: > 0 } => texts.GetGameString(days, gone.Days.ToString()),
            { Hours: > 0 } => texts.GetGameString(hours, gone.Hours.ToString()),
            _ => texts.GetGameString(minutes, Math.Max(1, gone.Minutes).ToString()),
        };
    }
}
