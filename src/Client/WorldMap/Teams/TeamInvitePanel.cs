using GuildMsg;
using Vantor.Data.Materials;
using Vantor.Game.WorldMap;
using Vantor.Sys.Friend;
using Vantor.Sys.Guild;

namespace Vantor.UI.Team;

/// <summary>The panel with the players whom the captain can invite: friends, guild members and nearby players.</summary>
public sealed class TeamInvitePanel : UIBase_Panel
{
    /// <summary>The titles of the tabs, in the order of <see cref="Source"/>.</summary>
    private static readonly int[] _titleTexts = [202034, 202033, 93004];

    private readonly List<MEMBER_LIST_ITEM> _guildMemberList = [];
    private readonly List<HomeData> _nearbyList = [];
    private InfiniteScrollView2 _scrollview = null!;
    private SceneObject _item = null!;
    private Source curSelectTab;

    /// <summary>The tabs: where the listed players come from.</summary>
    private enum Source
    {
        Friends = 0,
        Guild = 1,
        Nearby = 2,
    }

    public override AssetInfo GetSkinAssetInfo() => ABResourcesFolder.GetInstance().UI.Team.Prefab.TeamInvitePanel_prefab;

    public override void OnCreate()
    {
        _item = ABResourcesFolder.GetInstance().UI.Team.Prefab.TeamInviteItem_prefab.LoadTemplate();
        _scrollview = Controls.Get<InfiniteScrollView2>("Content");
        _scrollview._OnItemShow += OnItemShow;
        Controls.Get<Image>("Loading").Material = MaterialMgr.GetInstance().GetUILoadingMaterial();
        CloseWith("Btn_Close");
        this.Hear(SysMessageTypes.SMT_Friend_OnLoad, ShowList);
        this.Hear(SysMessageTypes.SMT_Friend_ListChanged, UpdateFriends);
        this.Hear(SysMessageTypes.SMT_Guild_MemberList, ShowList);
        var tabs = Controls.Get("GO_Tabs").GetOrAddComponent<TabCtrl>();
        tabs.InitTab("Tab");
        tabs.ItemSelectEvent += (_, isSelected, tab) =>
        {
            if (isSelected)
            {
                Select((Source)tab);
            }
        };
        tabs.SetSelectedTab((int)Source.Friends);
    }

    /// <summary>Selects a tab. The friends or guild members are shown when the server has answered.</summary>
    private void Select(Source source)
    {
        curSelectTab = source;
        Controls.Get<Label>("Text_Title").Text = Text(_titleTexts[(int)source]);
        Controls.Get("Loading").SetActive(true);
        _scrollview.Init(0, _item); // removes the rows of the previous tab
        switch (source)
        {
            case Source.Friends:
                FriendSys.GetInstance().RequestFriend_Load();
                break;
            case Source.Guild when GuildSys.GetInstance().hasGuild:
                GuildSys.GetInstance().RequestMemberList();
                break;
            case Source.Guild:
                Toast(SharedTexts.NoGuild);
                ShowList();
                break;
            case Source.Nearby:
                FindNearby();
                ShowList();
                break;
        }
    }

    /// <summary>Updates the list if it shows the friends.</summary>
    private void UpdateFriends()
    {
        if (curSelectTab == Source.Friends)
        {
            ShowList();
        }
    }

    private void FindNearby()
    {
        _nearbyList.Clear();
        var map = WorldMapSystem.Instance.currentMap;
        if (map != null)
        {
            _nearbyList.AddRange(map.data.homeLayerData.GetUnitDatas(EUnitType.Home).OfType<HomeData>().Where(static home => home.id != PlayerSys.OwnId));
        }
    }

    private void ShowList()
    {
        Controls.Get("Loading").SetActive(false);
        var (count, online) = curSelectTab switch
        {
            Source.Friends => (FriendSys.GetInstance().friendList.Count, FriendSys.GetInstance().GetOnlineCount()),
            Source.Guild => CollectMembers(),
            _ => (_nearbyList.Count, _nearbyList.Count),
        };
        Controls.Get<Label>("Text_Num").Text = curSelectTab switch
        {
            Source.Nearby => count == 0 ? "" : count.ToString(),
            Source.Guild when !GuildSys.GetInstance().hasGuild => "",
            _ => $"{online}/{count}",
        };
        Controls.Get("Empty").SetActive(count == 0);
        _scrollview.Init(count, _item);
    }

    /// <summary>Collects and counts the other members of the guild. Members who are online come first.</summary>
    private (int All, int Online) CollectMembers()
    {
        _guildMemberList.Clear();
        if (GuildSys.GetInstance() is { hasGuild: true } guild && guild.GetMemberList() is { } members)
        {
            _guildMemberList.AddRange(members.Where(static member => member.UserId != PlayerSys.OwnId).OrderByDescending(static member => member.OnLine));
        }
        return (_guildMemberList.Count, _guildMemberList.Count(static member => member.OnLine));
    }

    private void OnItemShow(SceneObject row, int index)
    {
        var item = row.GetOrAddComponent<TeamInviteItem>();
        switch (curSelectTab)
        {
            case Source.Friends:
                var friend = FriendSys.GetInstance().friendList[index];
                item.Init(friend.userId, friend.name, friend.lv, friend.faceId, friend.guildId, friend.isOnline);
                break;
            case Source.Guild:
                var member = _guildMemberList[index];
                item.Init(member.UserId, member.Name, member.Level, member.Face, GuildSys.GetInstance().GuildData!.GuildId, member.OnLine);
                break;
            case Source.Nearby:
                var role = _nearbyList[index].role;
                item.Init(role.userId, role.name, role.level, role.faceId, role.guild?.gId ?? 0, isOnline: true);
                break;
        }
    }
}
