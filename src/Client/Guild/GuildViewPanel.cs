using Assets.Scripts.Sys.Guild;
using GuildMsg;
using Vantor.Sys.Guild;
using Vantor.Sys.Quest;
using Vantor.UI.Mail;
using Vantor.UI.Main;
using Vantor.UI.Rank;

namespace Vantor.UI.Guild;

/// <summary>The screen of the player's guild, with tabs for information, members and administration.</summary>
public sealed partial class GuildViewPanel : UIBase_Panel
{
    private const int _info = 0;
    private const int _members = 1;
    private const int _config = 2;

    /// <summary>Text id: the guild needs all its signatures first.</summary>
    private const int _needsSignatures = 80059;

    /// <summary>Text ids of the messages after a successful and after a failed request; 0 for none.</summary>
    private static readonly Dictionary<SysMessageTypes, (int Done, int Failed)> _results = new()
    {
        [SysMessageTypes.SMT_Guild_Info] = (0, 683099),
        [SysMessageTypes.SMT_Guild_MemberList] = (0, 683100),
        [SysMessageTypes.SMT_Guild_Exit] = (80111, 683101),
        [SysMessageTypes.SMT_Guild_ModifyRank] = (SharedTexts.Saved, SharedTexts.RankTooLow),
        [SysMessageTypes.SMT_Guild_ModifyRankName] = (683102, 0),
        [SysMessageTypes.SMT_Guild_RemoveMember] = (80100, 683103),
        [SysMessageTypes.SMT_Guild_TransferMaster] = (SharedTexts.Saved, 683104),
    };

    /// <summary>The view of each tab; null until the tab is first opened.</summary>
    private readonly GuildView?[] panelArray = new GuildView?[3];

    private TabCtrl tabCtrl = null!;
    private PlayerResourcesPanel playerResourcesPanel = null!;

    /// <summary>The guild's record as last sent while this screen is open; null before that.</summary>
    private GUILD_INFO? aGuildInfo;

    private IReadOnlyList<MEMBER_LIST_ITEM> sortMemberList = [];

    /// <summary>The player's rank, an <see cref="EM_GuildRankType"/>.</summary>
    private int selfRankType;

    /// <summary>Whether a member's rank has just changed. The next update of the member list then scrolls to that member.</summary>
    private bool modifyRankResult;

    /// <summary>Raised when the screen closes; the argument is whether anything in the guild still needs the player's attention.</summary>
    public event Action<bool>? GuildViewPanelCloseEvent;

    private static GuildSys Guild => GuildSys.GetInstance();

    /// <summary>The view of the members tab, which only exists once the tab has been opened.</summary>
    private GuildViewPanel_MemberView Members => (GuildViewPanel_MemberView)panelArray[_members]!;

    public override AssetInfo GetSkinAssetInfo() => ABResourcesFolder.GetInstance().UI.Guild.GuildInfo.Prefab.GuildViewPanel_prefab;

    public override void OnCreate()
    {
        QuestSys.GetInstance().RequestCompleteQuestByType(Goal.LookAtGuild);
        SetFullPanel();
        UITools.GetInstance().FixSafeArea(Controls.Get("GO_Base"));
        CloseWith("Btn_Close");
        playerResourcesPanel = Controls.Get("GO_Resources").AddComponent<PlayerResourcesPanel>();
        RegisterSysMsg();
        InitRedPoints();

        tabCtrl = Controls.Get("GO_TypeTab").AddComponent<TabCtrl>();
        tabCtrl.InitTab("Btn_Type");
        tabCtrl.ItemClickEvent += OnTabClick;
        selfRankType = Guild.GuildData?.GuildRank ?? 0;
        tabCtrl.SetSelectedTab(_info);
    }

    /// <summary>Tells the mail list and the rankings, if they are open, that the player returns, perhaps with a new guild.</summary>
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

    /// <summary>Whether the guild has all its signatures. If not, tells the player how many it needs.</summary>
    /// <param name="text">Text id of the message, which has a placeholder for the number of signatures.</param>
    public static bool CheckFounded(int text = _needsSignatures)
    {
        if (Guild.IsFounding())
        {
            TellSignatures(text);
        }
        return !Guild.IsFounding();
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

    private static void TellSignatures(int text) => Toast(Text(text, $"{SchemeMgr.singleton.GetGuildInfoMgr().aGuildInfo._GuildCreateCondition.SignatureNumber}"));

    private static void Ask(string question, Action agreed) => MessagePanelMgr.GetInstance().Ask(question, agreed);

    private void RegisterSysMsg()
    {
        foreach (var kind in _results.Keys)
        {
            this.HearResult(kind, result => OnResult(kind, result));
        }
        foreach (var kind in (SysMessageTypes[])[SysMessageTypes.SMT_Guild_Modify_Notice, SysMessageTypes.SMT_Guild_ModifyRank_Notice, SysMessageTypes.SMT_Guild_Join_Notice])
        {
            this.Hear(kind, OnGuildTold);
        }
        foreach (var kind in (SysMessageTypes[])[SysMessageTypes.SMT_PlayerResourceUpdate, SysMessageTypes.SMT_Guild_UpgradeLevel, SysMessageTypes.SMT_GuildWish_ClosePanel])
        {
            this.Hear(kind, playerResourcesPanel.ShowGuildCapital);
        }
        this.HearResult(SysMessageTypes.SMT_Guild_Log, static Result =>
        {
            if (Result == 0)
            {
                UIMgr.instance.OpenPanel<GuildConfigPanel>().ShowLogItem(Guild.GetLogList() ?? []);
            }
        });
        this.Hear<ulong>(SysMessageTypes.SMT_Guild_TransferMasterConfirm, AskForTransfer);
        this.Hear(SysMessageTypes.SMT_Guild_RemoveMember_Notice, () =>
        {
            const int wasSentAway = 405018;
            Toast(wasSentAway);
            Leave();
        });
        this.Hear(SysMessageTypes.SMT_Guild_Dissolve, Leave);
        this.Hear(SysMessageTypes.SMT_GuildQuest_EnterBossScene, () => Close(Immediately: true));
    }

    private void OnResult(SysMessageTypes kind, int Result)
    {
        if (Result != 0)
        {
            Toast(Refusal(kind, Result));
            return;
        }
        if (_results[kind].Done != 0)
        {
            Toast(_results[kind].Done);
        }
        switch (kind)
        {
            case SysMessageTypes.SMT_Guild_Info:
                OnGuildTold();
                ShowApplications();
                break;
            case SysMessageTypes.SMT_Guild_Exit:
                Leave();
                break;
            case SysMessageTypes.SMT_Guild_ModifyRank:
                Guild.RequestMemberList();
                modifyRankResult = true;
                break;
            case SysMessageTypes.SMT_Guild_MemberList when tabCtrl.GetTabId() == _members:
                selfRankType = Guild.GetMember(PlayerSys.OwnId)?.Rank ?? selfRankType;
                Refresh();
                if (modifyRankResult)
                {
                    Members.ShowChanged();
                    modifyRankResult = false;
                }
                break;
            case SysMessageTypes.SMT_Guild_RemoveMember when tabCtrl.GetTabId() == _members:
                Refresh();
                Members.ShowAfterRemoval();
                break;
            case SysMessageTypes.SMT_Guild_TransferMaster:
                selfRankType = (int)EM_GuildRankType.E_ELITE; // until the server has sent the new rank
                Guild.RequestGuildInfo();
                Guild.RequestMemberList();
                break;
            default:
                Refresh();
                break;
        }
    }

    /// <summary>Returns what has failed and why. Some texts already say both, so they are returned alone.</summary>
    private string Refusal(SysMessageTypes kind, int Result)
    {
        var reason = GuildRefusals.Of(Result);
        var failed = _results[kind].Failed;
        if (kind == SysMessageTypes.SMT_Guild_ModifyRank)
        {
            return Text(failed);
        }
        if (failed == 0 || (kind == SysMessageTypes.SMT_Guild_Info && Result == (int)GuildRetCode.Msg_Error_Guild_Not_Exist))
        {
            return reason;
        }
        var member = panelArray[_members] is GuildViewPanel_MemberView { clickMemberUserId: var id } ? Guild.GetMember(id)?.Name : null;
        return $"{Text(failed, kind == SysMessageTypes.SMT_Guild_RemoveMember ? Label.Escape(member ?? "") : $"{Result}")} {reason}";
    }

    /// <summary>Opens the applications if the player has asked for them. Called when the guild's record, which contains them, has arrived.</summary>
    private void ShowApplications()
    {
        if (tabCtrl.GetTabId() == _config && panelArray[_config] is GuildViewPanel_ConfigView config && config.IsGetCheckList())
        {
            var applications = UIMgr.instance.OpenPanel<GuildConfigPanel>();
            applications.ShowCheckItem();
            applications.ApplyListCountEvent += ShowApplicationsRedPoint;
            config.SetGetCheckFlag();
        }
    }

    private void OnGuildTold()
    {
        aGuildInfo = Guild.GuildData!.GuildMsgData;
        selfRankType = Guild.GuildData.GuildRank;
        Refresh();
    }

    /// <summary>Asks before the player leaves the guild. A master must find a successor first.</summary>
    private void OnOutButtonClick()
    {
        const int handOverFirst = 80057;
        const int lastMember = 80047;
        const int leave = 80046;
        var isMaster = selfRankType == (int)EM_GuildRankType.E_MASTER;
        if (isMaster && sortMemberList.Count > 1)
        {
            MessagePanelMgr.GetInstance().ShowConfirmPanel(Text(handOverFirst), null, isSingle: true);
            return;
        }
        var wait = UITools.GetInstance().FormateTime2(SchemeMgr.singleton.GetGuildInfoMgr().aGuildInfo._GuildCreateCondition.LeftTime, false).InRed();
        var question = isMaster && sortMemberList.Count == 1 ? Text(lastMember, wait) : Text(leave, Label.Escape(aGuildInfo?.Name ?? "").InRed(), wait);
        Ask(question, static () => Guild.RequestExitGuild());
    }

    private void Leave() => Close();

    /// <summary>Asks the master to confirm that this member becomes the new master.</summary>
    private void AskForTransfer(ulong userId)
    {
        const int handOver = 80099;
        Ask(Text(handOver, $"{userId}", Label.Escape(Guild.GetMember(userId)?.Name ?? "")), () => Guild.TransferGuildMaster(userId));
    }

    private bool OnTabClick(SceneObject button, int tabId)
    {
        if (tabId == tabCtrl.GetTabId())
        {
            return false;
        }
        if (tabId == _config && (aGuildInfo == null || Guild.IsFounding()))
        {
            TellSignatures(_needsSignatures);
            return false;
        }
        if (panelArray[tabId] == null)
        {
            panelArray[tabId] = Make(tabId);
        }
        foreach (var (tab, view) in panelArray.Index())
        {
            if (view != null)
            {
                view.Owner.SetActive(tab == tabId);
            }
        }
        Controls.Get("GO_Camp").SetActive(tabId == _members);
        if (panelArray[tabId] is GuildViewPanel_ConfigView config)
        {
            config.SetCheckButtonRedPoint(canCheckFlag);
            config.SetUpdateButtonRedPoint(canUpdateFlag);
        }
        Refresh();
        switch (tabId)
        {
            case _info:
                Guild.RequestGuildInfo();
                Guild.RequestMemberList();
                break;
            case _members:
                Guild.RequestMemberList();
                break;
            default:
                GuildBuildingSys.GetInstance().RequestGetLayout();
                break;
        }
        return true;
    }

    private GuildView Make(int tabId)
    {
        var skins = ABResourcesFolder.GetInstance().UI.Guild.GuildInfo.Prefab;
        return tabId switch
        {
            _info => Make<GuildViewPanel_InfoView>(skins.GuildViewPanel_InfoView_prefab),
            _members => MakeMembers(skins.GuildViewPanel_MemberView_prefab),
            _ => MakeConfig(skins.GuildViewPanel_ConfigView_prefab),
        };
    }

    private GuildViewPanel_ConfigView MakeConfig(AssetInfo skin)
    {
        var view = Make<GuildViewPanel_ConfigView>(skin);
        view.OnOutButtonClickEvent += OnOutButtonClick;
        view.RequestLogEvent += Guild.RequestLog;
        return view;
    }

    private GuildViewPanel_MemberView MakeMembers(AssetInfo skin)
    {
        var view = Make<GuildViewPanel_MemberView>(skin);
        view.Camp = Controls.Get("GO_Camp").AddComponent<GuildCamp>();
        return view;
    }

    private T Make<T>(AssetInfo skin) where T : GuildView, new() =>
        ResourcesManager.Instance.Instantiate(skin, Controls.Get("GO_Content").Transform, false)!.AddComponent<T>();

    private void Refresh()
    {
        playerResourcesPanel.ShowGuildCapital();
        if (Guild.GuildData?.GuildMsgData is not { } guild)
        {
            return;
        }
        var members = GuildMemberMgr.GetInstance();
        sortMemberList = members.MemberListSort(Guild.GetMemberList());
        members.CountManagerNum();
        foreach (var view in panelArray) // hidden tabs are updated when the player opens them
        {
            if (view != null && view.Owner.ActiveSelf)
            {
                view.ShowGuildInfo(guild, sortMemberList, selfRankType);
            }
        }
    }
}
