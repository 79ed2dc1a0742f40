namespace Vantor.UI.Mail;

/// <summary>The panel for choosing the guild members to whom the player's mail is sent.</summary>
public sealed class GuildMailSelectPanel : UIBase_Panel
{
    private SceneObject _rowTemplate = null!;
    private InfiniteScrollView2 _members = null!;
    private List<MailSendMember> mailSendMemberList = [];

    public override AssetInfo GetSkinAssetInfo() => ABResourcesFolder.GetInstance().UI.Mail.Prefab.GuildMailSelectPanel_prefab;

    public override void OnCreate()
    {
        _rowTemplate = ABResourcesFolder.GetInstance().UI.Mail.Prefab.GuildMailSelectPanel_MemberItem_prefab.LoadTemplate();
        _members = Controls.Get<InfiniteScrollView2>("Content");
        _members._OnItemShow += (row, index) => row.GetOrAddComponent<GuildMailSelectPanel_MemberItem>().InitMemberItem(mailSendMemberList[index]);
        SortWith("Button_RankSort", static member => (ulong)member.Member.Rank);
        SortWith("Button_CombSort", static member => member.Member.FightingPower);
        CloseWith("Btn_Close2");
    }

    /// <summary>Shows the members. The selection and the sort order are stored in the given list.</summary>
    public void CreateMember(List<MailSendMember> members)
    {
        mailSendMemberList = members;
        Controls.Get("GO_Alone").SetActive(members.Count == 0);
        _members.Init(members.Count, _rowTemplate);
    }

    /// <summary>Makes a button sort the members by a value. Each further click reverses the order.</summary>
    private void SortWith(string button, Func<MailSendMember, ulong> key)
    {
        var isHighFirst = false;
        var arrow = Controls.Get(button).Transform.Find("Image")!;
        Controls.OnClick(button, () =>
        {
            isHighFirst = !isHighFirst;
            arrow.LocalScale = new Vector3(1, isHighFirst ? 1 : -1, 1);
            mailSendMemberList.Sort((one, other) => isHighFirst ? key(other).CompareTo(key(one)) : key(one).CompareTo(key(other)));
            _members.Init(mailSendMemberList.Count, _rowTemplate);
        });
    }
}
