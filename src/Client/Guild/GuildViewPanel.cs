using Assets.Scripts.Sys.Guild;
using GuildMsg;
using Vantor.Sys.Guild;
using Vantor.Sys.Quest;
using Vantor.UI.Mail;
using Vantor.UI.Main;
using Vantor.UI.Rank;

namespace Vantor.UI.Guild;

/// <summary>The player's guild, a tab each for what it is, who is in it, and how it is run.</summary>
public sealed partial class GuildViewPanel : UIBase_Panel
{
    private const int _info = 0;
    private const int _members = 1;
    private const int _config = 2;

    /// <summary>Something that takes a guild with all its signatures.</summary>
    private const int _needsSignatures = 80059;

    /// <summary>What the player reads when something was done, and when it wasn't: a text, 0 for none.</summary>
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

    /// <summary>By tab: each view is made when it is first looked at.</summary>
    private readonly GuildView?[] panelArray = new GuildView?[3];

    private TabCtrl tabCtrl = null!;
    private PlayerResourcesPanel playerResourcesPanel = null!;

    /// <summary>As the server has told it since the screen was opened.</summary>
    private GUILD_INFO? aGuildInfo;

    private IReadOnlyList<MEMBER_LIST_ITEM> sortMemberList = [];

    /// <summary>The player's rank.</summary>
    private int selfRankType;

    /// <summary>Somebody has got another rank, which the next list of members shows.</summary>
    private bool modifyRankResult;

    /// <summary>Tells whether something in the guild still waits for the player.</summary>
    public event Action<bool>? GuildViewPanelCloseEvent;

    private static GuildSys Guild => GuildSys.GetInstance();

    /// <summary>Only there once the player has looked at its tab.</summary>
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

    /// <summary>The screens that have led here learn that the player comes back, perhaps with a guild.</summary>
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

    /// <summary>Tells the members of a new guild what it lacks for something.</summary>
    /// <param name="text">Says so; the number of signatures stands in it.</param>
    public static bool CheckFounded(int text = _needsSignatures)
    {
        if (Guild.IsFounding())
        {
            TellSignatures(text);
        }
        return !Guild.IsFounding();
    }

    /// <summary>Leads a player who has just got a guild from the ways into one to his own.</summary>
    /// <param name="message">A text that tells him so, or 0 if he sees it.</param>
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
                selfRankType = (int)EM_GuildRankType.E_ELITE; // until the server tells it
                Guild.RequestGuildInfo();
                Guild.RequestMemberList();
                break;
            default:
                Refresh();
                break;
        }
    }

    /// <summary>What couldn't be done, and why. A rank that is too low, and a guild that is gone, say both.</summary>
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

    /// <summary>The guild's record has come, with the applications that the player wants to see.</summary>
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

    /// <summary>Asks before the player leaves his guild. A master must find a successor first.</summary>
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

    /// <summary>The master has chosen his successor on that player's card.</summary>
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
        foreach (var view in panelArray) // the others are drawn when the player comes to them
        {
            if (view != null && view.Owner.ActiveSelf)
            {
                view.ShowGuildInfo(guild, sortMemberList, selfRankType);
            }
        }
    }
}
