using GuildMsg;
using Vantor.Sys.Guild;
using Vantor.UI.Guild.Invite;

namespace Vantor.UI.Guild;

/// <summary>The members: the player himself on top, the others in a list that can be turned by rank or power.</summary>
public sealed class GuildViewPanel_MemberView : GuildView
{
    private const int _members = 80026;

    /// <summary>Where the members stand beside their list.</summary>
    public GuildCamp Camp { get; set; } = null!;

    private InfiniteScrollView2 memberContentSV = null!;
    private SceneObject go_MemberItemPfb = null!;
    private List<MEMBER_LIST_ITEM> memberItemList = [];

    /// <summary>Whether the last press on each of the two buttons has put the largest on top.</summary>
    private bool rankHigh2Low;
    private bool combHigh2Low;
    private int selfRank;
    private GUILD_INFO _guild = new();

    /// <summary>Whose card the player has opened, with his rank then, and who stood above him. He may decide on that member there.</summary>
    private (ulong User, int Rank, ulong Above) _looked;

    public override void Show(GUILD_INFO guild, int selfRank)
    {
        this.selfRank = selfRank;
        var members = GuildMemberMgr.GetInstance().MemberListSort(GuildSys.GetInstance().GetMemberList());
        Camp.Show(members);
        Controls.Get<Label>("Text_Member").Text = $"{Text(_members)} ({members.Count})";
        if (members.Find(static member => member.UserId == PlayerSys.GetInstance().GetUserId()) is { } self)
        {
            MemberItem.Write(Controls, self, "Image_Head");
            members.Remove(self);
        }
        memberItemList = members;
        Controls.Get("GO_Alone").SetActive(members.Count == 0);
        _guild = guild;
        memberContentSV.Init(members.Count, go_MemberItemPfb, Refresh: true);
        Follow();
    }

    protected override void Created()
    {
        go_MemberItemPfb = ABResourcesFolder.GetInstance().UI.Guild.GuildInfo.Prefab.MemberItem_prefab.LoadTemplate();
        memberContentSV = Controls.Get<InfiniteScrollView2>("Content");
        memberContentSV._OnItemShow += OnMemberShow;
        Controls.OnClick("Button_Recruit", () => InviteTipPanel.Open(_guild));
        Controls.OnClick("Button_RankSort", () => Turn("Image_RankSort", rankHigh2Low = !rankHigh2Low, static member => (ulong)member.Rank));
        Controls.OnClick("Button_CombSort", () => Turn("Image_CombSort", combHigh2Low = !combHigh2Low, static member => member.FightingPower));
    }

    /// <summary>Each press turns the list round, until it comes anew. Equals stay as they were.</summary>
    private void Turn(string arrow, bool isLargestFirst, Func<MEMBER_LIST_ITEM, ulong> order)
    {
        memberItemList = [.. isLargestFirst ? memberItemList.OrderByDescending(order) : memberItemList.OrderBy(order)];
        foreach (var sign in (string[])["Image_RankSort", "Image_CombSort"])
        {
            Controls.Get(sign).SetActive(sign == arrow);
        }
        Controls.Get(arrow).Transform.LocalEulerAngles = new Vector3(0, 0, isLargestFirst ? 180 : 0);
        memberContentSV.Init(memberItemList.Count, go_MemberItemPfb, Refresh: true);
    }

    private void OnMemberShow(SceneObject row, int index)
    {
        if (!row.TryGetComponent<MemberItem>(out var item))
        {
            item = row.AddComponent<MemberItem>();
            item.OnHeadBtnClickEvent += member => _looked = (member.UserId, member.Rank, memberItemList.TakeWhile(other => other.UserId != member.UserId).LastOrDefault()?.UserId ?? 0);
        }
        item.InitItem(memberItemList[index], selfRank);
    }

    /// <summary>Who has got another rank stays in view; in place of one who was sent away, whoever stood above him.</summary>
    private void Follow()
    {
        var index = memberItemList.FindIndex(member => member.UserId == _looked.User);
        if (_looked.User == 0 || (index >= 0 && memberItemList[index].Rank == _looked.Rank))
        {
            return;
        }
        memberContentSV.SetContentPosByItemId(index >= 0 ? index : memberItemList.FindIndex(member => member.UserId == _looked.Above));
        _looked = default;
    }
}
