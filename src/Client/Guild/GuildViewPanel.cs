using Assets.Scripts.Sys.Guild;
using GuildMsg;
using Vantor.Sys.Guild;
using Vantor.Sys.Quest;
using Vantor.UI.Guild.Quest;
using Vantor.UI.Guild.Wish;
using Vantor.UI.Mail;
using Vantor.UI.Main;
using Vantor.UI.Rank;
using static Vantor.UI.Main.Balance;

namespace Vantor.UI.Guild;

/// <summary>The screen of the player's guild, with tabs for information, members and administration.</summary>
public sealed partial class GuildViewPanel : UIBase_Panel
{
    private const int _infoTab = 0;
    private const int _membersTab = 1;
    private const int _administrationTab = 2;

    /// <summary>Text ids of the messages after a successful and after a failed request; 0 for none.</summary>
    private static readonly Dictionary<SysMessageTypes, (int Done, int Failed)> _resultTexts = new()
    {
        [SysMessageTypes.SMT_Guild_Info] = (0, 683099),
        [SysMessageTypes.SMT_Guild_MemberList] = (0, 683100),
        [SysMessageTypes.SMT_Guild_Exit] = (80111, 683101),
        [SysMessageTypes.SMT_Guild_ModifyRank] = (SharedTexts.Saved, SharedTexts.RankTooLow),
        [SysMessageTypes.SMT_Guild_ModifyRankName] = (683102, 0),
        [SysMessageTypes.SMT_Guild_RemoveMember] = (80100, 683103),
        [SysMessageTypes.SMT_Guild_TransferMaster] = (SharedTexts.Saved, 683104),
    };

    /// <summary>The content of each tab; null until the tab is first opened.</summary>
    private readonly GuildView?[] panelArray = new GuildView?[3];

    private TabCtrl tabCtrl = null!;

    private IReadOnlyList<MEMBER_LIST_ITEM> sortMemberList = [];

    /// <summary>The player's rank, an <see cref="EM_GuildRankType"/>.</summary>
    private int selfRankType;

    /// <summary>Whether the next update of the member list scrolls to a member whose rank has changed.</summary>
    private bool modifyRankResult;

    /// <summary>Whether the player has looked at the guild's next level. If so, its red dot is hidden.</summary>
    private bool _hasSeenUpgrade;

    /// <summary>Raised when the screen closes; the argument is whether anything still needs the player's attention.</summary>
    public event Action<bool>? GuildViewPanelCloseEvent;

    private static GuildSys Guild => GuildSys.GetInstance();

    /// <summary>The guild's data; null until they have arrived after the login, or after the player has joined the guild.</summary>
    private static GUILD_INFO? aGuildInfo => Guild.GuildData?.GuildMsgData;

    /// <summary>The content of the members tab. Only use it after the tab has been opened.</summary>
    private GuildViewPanel_MemberView MembersView => (GuildViewPanel_MemberView)panelArray[_membersTab]!;

    public override AssetInfo GetSkinAssetInfo() => ABResourcesFolder.GetInstance().UI.Guild.GuildInfo.Prefab.GuildViewPanel_prefab;

    public override void OnCreate()
    {
        QuestSys.GetInstance().RequestCompleteQuestByType(Goal.LookAtGuild);
        SetFullPanel();
        UITools.GetInstance().FixSafeArea(Controls.Get("GO_Base"));
        CloseWith("Btn_Close");
        Controls.Get("GO_Resources").AddComponent<PlayerResourcesPanel>().Show(GuildContribution, GuildMoney);
        RegisterSysMsg();
        Controls.ShowWhile("Image_Tab1RedTip", HasFeatureNews);
        Controls.ShowWhile("Image_Tab3RedTip", HasAdministrationNews);

        tabCtrl = Controls.Get("GO_TypeTab").AddComponent<TabCtrl>();
        tabCtrl.InitTab("Btn_Type");
        tabCtrl.ItemClickEvent += OnTabClick;
        selfRankType = Guild.GuildData?.GuildRank ?? 0;
        tabCtrl.SetSelectedTab(_infoTab);
    }

    /// <summary>Informs the mail list and the rankings that the player may have joined or left a guild.</summary>
    public override void OnClosed()
    {
        base.OnClosed();
        if (UIMgr.instance.PanelOpened<MailListPanel>())
        {
            Post(SysMessageTypes.SMT_GuildViewReturnMailList);
        }
        if (UIMgr.instance.PanelOpened<RankPanel>())
        {
            Post(SysMessageTypes.SMT_GuildViewReturnRankPanel);
        }
        GuildViewPanelCloseEvent?.Invoke(GetRedPointFlag());
    }

    /// <summary>Whether one of the guild's features needs the player's attention: divination, wishes, the boss or the hunt.</summary>
    public static bool HasFeatureNews() =>
        GuildDivinationPanel.CanDrawCard() || GuildWishPanel.HasNews() || GuildQuestPanel.HasNews() || GuildHuntPanel.HasNews();

    /// <summary>Whether anything in the guild still needs the player's attention.</summary>
    public bool GetRedPointFlag() => HasFeatureNews() || HasAdministrationNews();

    /// <summary>Whether the guild has enough members to be founded. If not, tells the player so.</summary>
    /// <param name="refusalText">Text id of a message that comes before the number of signatures; 0 for none.</param>
    public static bool CheckFounded(int refusalText = 0)
    {
        if (Guild.IsGuildBeingFounded())
        {
            ShowNeededSignatures(refusalText);
        }
        return !Guild.IsGuildBeingFounded();
    }

    /// <summary>Opens the screen of the player's new guild and closes the panel for players without one.</summary>
    /// <param name="message">Text id of a message about the new guild; 0 for none.</param>
    public static void Enter(int message = 0)
    {
        if (message != 0)
        {
            Toast(message);
        }
        UIMgr.instance.ClosePanelImmediately<GuildGuidePanel>();
        UIMgr.instance.OpenPanel<GuildViewPanel>();
    }

    private bool HasAdministrationNews() => GuildConfigPanel.HasApplications() || HasUpgrade();

    private bool HasUpgrade() => !_hasSeenUpgrade && GuildUpgradeView.CanPlayerBuyLevel();

    /// <summary>Tells the player how many signatures the new guild needs.</summary>
    /// <param name="refusalText">Text id of a message that comes before, which can have a placeholder for the number; 0 for none.</param>
    private static void ShowNeededSignatures(int refusalText = 0)
    {
        const int needsSignaturesText = 80059;
        var number = $"{SchemeMgr.singleton.GetGuildInfoMgr().aGuildInfo._GuildCreateCondition.SignatureNumber}";
        var need = Text(needsSignaturesText, number);
        Toast(refusalText == 0 ? need : $"{Text(refusalText, number)}\n{need}");
    }

    private void RegisterSysMsg()
    {
        foreach (var kind in _resultTexts.Keys)
        {
            this.HearResult(kind, result => OnResult(kind, result));
        }
        foreach (var kind in (SysMessageTypes[])[SysMessageTypes.SMT_Guild_Modify_Notice, SysMessageTypes.SMT_Guild_ModifyRank_Notice, SysMessageTypes.SMT_Guild_Join_Notice])
        {
            this.Hear(kind, OnGuildUpdated);
        }
        this.HearResult(SysMessageTypes.SMT_Guild_Log, static result =>
        {
            if (result == 0)
            {
                UIMgr.instance.OpenPanel<GuildConfigPanel>().ShowLogItem(Guild.GetLogList() ?? []);
            }
        });
        this.Hear<ulong>(SysMessageTypes.SMT_Guild_TransferMasterConfirm, AskForTransfer);
        this.Hear(SysMessageTypes.SMT_GuildView_HideUpdateRedPoint, () => _hasSeenUpgrade = true);
        this.Hear(SysMessageTypes.SMT_Guild_RemoveMember_Notice, () =>
        {
            const int noLongerMemberText = 405018;
            Toast(noLongerMemberText);
            CloseScreen();
        });
        this.Hear(SysMessageTypes.SMT_Guild_Dissolve, CloseScreen);
        this.Hear(SysMessageTypes.SMT_GuildQuest_EnterBossScene, () => Close(Immediately: true));
    }

    private void OnResult(SysMessageTypes kind, int result)
    {
        if (result != 0)
        {
            Toast(GetRefusal(kind, result));
            return;
        }
        if (_resultTexts[kind].Done != 0)
        {
            Toast(_resultTexts[kind].Done);
        }
        switch (kind)
        {
            case SysMessageTypes.SMT_Guild_Info:
                OnGuildUpdated();
                ShowApplications();
                break;
            case SysMessageTypes.SMT_Guild_Exit:
                CloseScreen();
                break;
            case SysMessageTypes.SMT_Guild_ModifyRank:
                Guild.RequestMemberList();
                modifyRankResult = true;
                break;
            case SysMessageTypes.SMT_Guild_MemberList when tabCtrl.GetTabId() == _membersTab:
                selfRankType = Guild.GetMember(PlayerSys.OwnId)?.Rank ?? selfRankType;
                Refresh();
                if (modifyRankResult)
                {
                    MembersView.ScrollToChangedMember();
                    modifyRankResult = false;
                }
                break;
            case SysMessageTypes.SMT_Guild_RemoveMember when tabCtrl.GetTabId() == _membersTab:
                Refresh();
                MembersView.ShowAfterRemoval();
                break;
            case SysMessageTypes.SMT_Guild_TransferMaster:
                selfRankType = (int)EM_GuildRankType.E_ELITE; // a rank without a leader's rights, until the server has sent the new one
                Guild.RequestGuildInfo();
                Guild.RequestMemberList();
                break;
            default:
                Refresh();
                break;
        }
    }

    /// <summary>Returns what has failed and why. Some texts already say both, so they are returned alone.</summary>
    private string GetRefusal(SysMessageTypes kind, int result)
    {
        var reason = GuildRefusals.Of(result);
        var failed = _resultTexts[kind].Failed;
        if (kind == SysMessageTypes.SMT_Guild_ModifyRank)
        {
            return Text(failed);
        }
        if (failed == 0 || (kind == SysMessageTypes.SMT_Guild_Info && result == (int)GuildRetCode.Msg_Error_Guild_Not_Exist))
        {
            return reason;
        }
        var memberName = panelArray[_membersTab] is GuildViewPanel_MemberView { clickMemberUserId: var id } ? Guild.GetMember(id)?.Name : null;
        return $"{Text(failed, kind == SysMessageTypes.SMT_Guild_RemoveMember ? Label.Escape(memberName ?? "") : $"{result}")} {reason}";
    }

    /// <summary>Opens the applications if the player has asked for them.</summary>
    private void ShowApplications()
    {
        if (tabCtrl.GetTabId() == _administrationTab && panelArray[_administrationTab] is GuildViewPanel_ConfigView view && view.IsGetCheckList())
        {
            UIMgr.instance.OpenPanel<GuildConfigPanel>().ShowCheckItem();
            view.SetGetCheckFlag(); // so that the next update doesn't open them again
        }
    }

    private void OnGuildUpdated()
    {
        selfRankType = Guild.GuildData!.GuildRank;
        Refresh();
    }

    /// <summary>Asks before the player leaves the guild. A leader must find a successor first.</summary>
    private void OnOutButtonClick()
    {
        const int handOverFirstText = 80057;
        const int lastMemberText = 80047;
        const int leaveText = 80046;
        var isLeader = selfRankType == (int)EM_GuildRankType.E_MASTER;
        if (isLeader && sortMemberList.Count > 1)
        {
            MessagePanelMgr.GetInstance().ShowConfirmPanel(Text(handOverFirstText), aCallback: null, isSingle: true);
            return;
        }
        var timeUntilNextGuild = UITools.GetInstance().FormateTime2(SchemeMgr.singleton.GetGuildInfoMgr().aGuildInfo._GuildCreateCondition.LeftTime, isRetainTopTwo: false).InRed();
        var question = isLeader && sortMemberList.Count == 1 ? Text(lastMemberText, timeUntilNextGuild) : Text(leaveText, Label.Escape(aGuildInfo?.Name ?? "").InRed(), timeUntilNextGuild);
        MessagePanelMgr.GetInstance().Ask(question, static () => Guild.RequestExitGuild());
    }

    private void CloseScreen() => Close();

    /// <summary>Asks the leader to confirm that this member becomes the new leader.</summary>
    private void AskForTransfer(ulong userId)
    {
        const int handOverText = 80099;
        MessagePanelMgr.GetInstance().Ask(Text(handOverText, $"{userId}", Label.Escape(Guild.GetMember(userId)?.Name ?? "")), () => Guild.TransferGuildMaster(userId));
    }

    private bool OnTabClick(SceneObject button, int tabId)
    {
        if (tabId == tabCtrl.GetTabId())
        {
            return false;
        }
        if (tabId == _administrationTab && (aGuildInfo == null || !CheckFounded()))
        {
            return false;
        }
        if (panelArray[tabId] == null)
        {
            panelArray[tabId] = CreateView(tabId);
        }
        foreach (var (tab, view) in panelArray.Index())
        {
            if (view != null)
            {
                view.Owner.SetActive(tab == tabId);
            }
        }
        Controls.Get("GO_Camp").SetActive(tabId == _membersTab); // the strongest members around a fire
        Refresh();
        switch (tabId)
        {
            case _infoTab:
                Guild.RequestGuildInfo();
                Guild.RequestMemberList();
                break;
            case _membersTab:
                Guild.RequestMemberList();
                break;
            default:
                GuildBuildingSys.GetInstance().RequestGetLayout(); // loads the guild's buildings; this tab has the button to its territory
                break;
        }
        return true;
    }

    private GuildView CreateView(int tabId)
    {
        var skins = ABResourcesFolder.GetInstance().UI.Guild.GuildInfo.Prefab;
        return tabId switch
        {
            _infoTab => CreateView<GuildViewPanel_InfoView>(skins.GuildViewPanel_InfoView_prefab),
            _membersTab => CreateMembersView(skins.GuildViewPanel_MemberView_prefab),
            _ => CreateAdministrationView(skins.GuildViewPanel_ConfigView_prefab),
        };
    }

    private GuildViewPanel_ConfigView CreateAdministrationView(AssetInfo skin)
    {
        var view = CreateView<GuildViewPanel_ConfigView>(skin);
        view.OnOutButtonClickEvent += OnOutButtonClick;
        view.RequestLogEvent += Guild.RequestLog;
        view.Owner.Controls().ShowWhile("Image_CheckRedTip", GuildConfigPanel.HasApplications);
        view.Owner.Controls().ShowWhile("Image_UpdateRedTip", HasUpgrade);
        return view;
    }

    private GuildViewPanel_MemberView CreateMembersView(AssetInfo skin)
    {
        var view = CreateView<GuildViewPanel_MemberView>(skin);
        view.Camp = Controls.Get("GO_Camp").AddComponent<GuildCamp>();
        return view;
    }

    private T CreateView<T>(AssetInfo skin) where T : GuildView, new() =>
        ResourcesManager.Instance.Instantiate(skin, Controls.Get("GO_Content").Transform)!.AddComponent<T>();

    private void Refresh()
    {
        if (aGuildInfo is not { } guild)
        {
            return;
        }
        var members = GuildMemberMgr.GetInstance();
        sortMemberList = members.MemberListSort(Guild.GetMemberList());
        members.CountManagerNum(); // counts the members of each rank
        foreach (var view in panelArray) // hidden tabs are updated when the player opens them
        {
            if (view != null && view.Owner.ActiveSelf)
            {
                view.ShowGuildInfo(guild, sortMemberList, selfRankType);
            }
        }
    }
}
