using GuildMsg;
using Vantor.UI.Guild.Invite;
using Vantor.UI.SimplePlayerInfo;

namespace Vantor.UI.Guild;

/// <summary>The tab with the guild's members.</summary>
public sealed class GuildViewPanel_MemberView : GuildView
{
    private const int _membersText = 80026;

    /// <summary>The camp beside the list, where the members' figures stand.</summary>
    public GuildCamp Camp { get; set; } = null!;

    /// <summary>Id of the member whose card the player has last opened.</summary>
    public ulong clickMemberUserId { get; private set; }

    private InfiniteScrollView2 memberContentSV = null!;
    private SceneObject go_MemberItemPfb = null!;
    private List<MEMBER_LIST_ITEM> memberItemList = [];

    /// <summary>Whether the highest rank numbers are on top. They stand for the lowest ranks.</summary>
    private bool rankHigh2Low;

    /// <summary>Whether the highest power is on top when the list is sorted by power.</summary>
    private bool combHigh2Low;

    /// <summary>The player's own rank in the guild.</summary>
    private int selfRank;
    private GUILD_INFO _guild = new();

    /// <summary>
    /// Id of the member above the one whose card the player has last opened; 0 for none. If the player removes a member on the card, the list scrolls
    /// there. The card of the first member in the list doesn't change the id.
    /// </summary>
    private ulong previousMemberUserId;

    public override void ShowGuildInfo(GUILD_INFO guild, IReadOnlyList<MEMBER_LIST_ITEM> members, int selfRank)
    {
        _guild = guild;
        InitView(members, selfRank);
    }

    /// <summary>Scrolls to the member whose rank the player has changed.</summary>
    public void ScrollToChangedMember() => ScrollTo(clickMemberUserId);

    /// <summary>Scrolls to <see cref="previousMemberUserId"/> after a removal, or to the top of the list if the id is 0.</summary>
    public void ShowAfterRemoval()
    {
        if (previousMemberUserId == 0)
        {
            memberContentSV.SetContentPosByItemId(0); // the top of the list
            return;
        }
        ScrollTo(previousMemberUserId);
    }

    protected override void Created()
    {
        go_MemberItemPfb = ABResourcesFolder.GetInstance().UI.Guild.GuildInfo.Prefab.MemberItem_prefab.LoadTemplate();
        memberContentSV = Controls.Get<InfiniteScrollView2>("Content");
        memberContentSV._OnItemShow += OnMemberShow;
        Controls.OnClick("Button_Recruit", () => InviteTipPanel.Open(_guild));
        Controls.OnClick("Button_RankSort", () => Sort("Image_RankSort", rankHigh2Low = !rankHigh2Low, static member => (ulong)member.Rank));
        Controls.OnClick("Button_CombSort", () => Sort("Image_CombSort", combHigh2Low = !combHigh2Low, static member => member.FightingPower));
    }

    private void InitView(IReadOnlyList<MEMBER_LIST_ITEM> members, int selfRank)
    {
        this.selfRank = selfRank;
        Camp.Show(members);
        Controls.Get<Label>("Text_Member").Text = $"{Text(_membersText)}({members.Count})";
        if (members.FirstOrDefault(IsSelf) is { } selfMemberItem)
        {
            MemberItem.Write(Controls, selfMemberItem, "Image_Head");
        }
        memberItemList = [.. members.Where(static member => !IsSelf(member))];
        Controls.Get("GO_Alone").SetActive(memberItemList.Count == 0);
        memberContentSV.Init(memberItemList.Count, go_MemberItemPfb, Refresh: true);
    }

    private static bool IsSelf(MEMBER_LIST_ITEM member) => member.UserId == PlayerSys.OwnId;

    /// <summary>Sorts the list until its next update. Members with equal values keep their order.</summary>
    /// <param name="arrow">Name of the arrow on the clicked button, which shows the order.</param>
    private void Sort(string arrow, bool isLargestFirst, Func<MEMBER_LIST_ITEM, ulong> order)
    {
        memberItemList = [.. isLargestFirst ? memberItemList.OrderByDescending(order) : memberItemList.OrderBy(order)];
        foreach (var buttonArrow in (string[])["Image_RankSort", "Image_CombSort"])
        {
            Controls.Get(buttonArrow).SetActive(buttonArrow == arrow);
        }
        Controls.Get(arrow).Transform.LocalEulerAngles = new Vector3(0, 0, isLargestFirst ? 180 : 0);
        memberContentSV.Init(memberItemList.Count, go_MemberItemPfb, Refresh: true);
    }

    private void OnMemberShow(SceneObject row, int index)
    {
        var item = row.GetOrAddComponent<MemberItem>(added => added.OnHeadBtnClickEvent += OnHeadBtnClick);
        item.InitItem(memberItemList[index]);
    }

    /// <summary>Opens the member's card, on which members of a high rank can change the member's rank or remove the member.</summary>
    private void OnHeadBtnClick(MEMBER_LIST_ITEM member)
    {
        clickMemberUserId = member.UserId;
        previousMemberUserId = memberItemList.TakeWhile(other => other.UserId != member.UserId).LastOrDefault()?.UserId ?? previousMemberUserId;
        SimplePlayerInfoUIMgr.singleton.ShowPlayerInfo(member.UserId, ModuleType.Guild, member.Rank, selfRank, member.Name);
    }

    private void ScrollTo(ulong userId)
    {
        var index = memberItemList.FindIndex(member => member.UserId == userId);
        if (index >= 0)
        {
            memberContentSV.SetContentPosByItemId(index);
        }
    }
}
