using GuildQuestMsg;
using Vantor.Game.WorldMap;
using Vantor.Sys.Guild;
using Vantor.UI.Account;
using Vantor.UI.Main;
using static Vantor.UI.Main.Balance;

namespace Vantor.UI.Guild.Quest;

/// <summary>The screen of the guild's bosses: the current battle, its rewards, and the button to join.</summary>
public sealed partial class GuildQuestPanel : UIBase_Panel
{
    private const int _maxRanks = 100;
    private const int _tooLittleMoneyText = 150016;

    private readonly Local_GBossInfo _bossState = new();

    /// <summary>Ids of all bosses, the weakest first.</summary>
    private List<int> _bosses = [];
    private InfiniteScrollView3 _list = null!;
    private BossRewards _rewards = null!;
    private BossRanks _ranks = null!;
    private TimeTextCtrl _time = null!;
    private ThrottledRequest _reload = null!;

    /// <summary>Whether to open the full ranking when it arrives.</summary>
    private bool _opensRanks;

    /// <summary>The boss that is shown; null until the server has answered.</summary>
    private GuildBossInfo? guildBossInfo;

    /// <summary>The scenery with the shown boss.</summary>
    private SceneObject? _stage;

    /// <summary>Raised when the screen closes; the argument is whether the boss can still be fought or a reward can be claimed.</summary>
    public event Action<bool>? GuildQuestPanelCloseEvent;

    private static GuildQuestSys Quests => GuildQuestSys.GetInstance();

    private static int Money => GuildSys.GetInstance().GuildData?.GuildMsgData?.Money ?? 0;

    private static bool IsLeaderOrDeputy => GuildSettingMgr.CheckIsMasterOrDeputy(GuildSys.GetInstance().GuildData?.GuildRank ?? 0);

    /// <summary>Whether the player may wake bosses, and the guild can pay for waking the shown boss.</summary>
    private bool CanWake => IsLeaderOrDeputy && Money >= guildBossInfo?.OpenCost;

    public override AssetInfo GetSkinAssetInfo() => ABResourcesFolder.GetInstance().UI.Guild.Boss.Prefab.GuildQuestPanel_prefab;

    public override void OnCreate()
    {
        SetFullPanel();
        UITools.GetInstance().FixSafeArea(Controls.Get("GO_Base"));
        _bosses = SchemeMgr.singleton.GetGuildBossInfoMgr().GetAllGuildBossListId();
        _rewards = new BossRewards(Controls);
        _ranks = new BossRanks(Controls);
        Controls.Get("GO_Resources").AddComponent<PlayerResourcesPanel>().Show(GuildContribution, GuildMoney);
        _time = Controls.Get("Text_Time").AddComponent<TimeTextCtrl>();
        _time.TimeOverEvent += () =>
        {
            if (_bossState.Status != BOSS_STATUS.BsAvailable)
            {
                LoadGuildBossData();
            }
        };
        _list = Controls.Get<InfiniteScrollView3>("Content");
        _list._OnItemShow += FillBossRow;
        _list._OnGetItem += static (cell, _) => cell.GetComponent<GuildBossItem>();
        _reload = Owner.AddComponent<ThrottledRequest>();
        _reload.Init(LoadGuildBossData);
        CloseWith("Button_Close");
        Controls.OnClick("Button_Info", static () => UIMgr.instance.OpenPanel<HelpPanel>().Show(Feature.GuildBoss));
        Controls.OnClick("Button_DamageRank", () =>
        {
            _opensRanks = true;
            Quests.RequestBossRank(start: 0, stop: _maxRanks);
        });
        Controls.OnClick("Button_CheckReward", () => ShowRewards(isMarked: false));
        Controls.OnClick("Button_Reward", OnButtonRewardClick);
        Controls.OnClick("Button_Go", OnButtonGoClick);
        this.Hear<MSG_RESP_GBOSS_LOAD>(SysMessageTypes.SMT_GuildQuest_BossLoad, ShowLoadedBoss);
        this.Hear<MSG_NOTICE_GBOSS_INFO>(SysMessageTypes.SMT_GuildQuest_BossInfo, ShowChangedBoss);
        this.Hear<MSG_RESP_GBOSS_OPERATE>(SysMessageTypes.SMT_GuildQuest_BossOperate, ShowOperationResult);
        this.Hear<MSG_RESP_GBOSS_RANK>(SysMessageTypes.SMT_GuildQuest_BossRank, ShowRanks);
        this.Hear<MSG_RESP_GBOSS_REWARDS>(SysMessageTypes.SMT_GuildQuest_GBossReward, ShowClaimedReward);
        this.Hear(SysMessageTypes.SMT_Guild_Modify_Notice, ShowDetails);
        this.Hear(SysMessageTypes.SMT_Guild_RemoveMember_Notice, () => Close()); // the player was removed from the guild
        this.Hear(SysMessageTypes.SMT_Guild_Dissolve, () => Close());
    }

    public override void OnClosed()
    {
        base.OnClosed();
        GuildQuestPanelCloseEvent?.Invoke(Quests.GBossRedPointState);
    }

    /// <summary>Whether the player can fight the boss or open a reward box. Only the fight requires a level.</summary>
    public static bool HasNews() => Quests.HasBossReward || (Quests.GBossRedPointState && PlayerSys.GetInstance().CheckFunctionOpened(Feature.GuildBoss));

    public void LoadGuildBossData() => Quests.RequestGBossLoad();

    private void ShowLoadedBoss(MSG_RESP_GBOSS_LOAD reply)
    {
        if (reply.RetCode == 0)
        {
            _bossState.Load(reply);
            ShowGBossInfo();
            Quests.RequestBossRank(start: 0, stop: _maxRanks);
        }
    }

    private void ShowChangedBoss(MSG_NOTICE_GBOSS_INFO notice)
    {
        _bossState.Load(notice);
        ShowGBossInfo();
        _reload.SendSoon();
    }

    /// <summary>Called with the answer to a request about a boss, such as to wake it or to enter its map.</summary>
    private void ShowOperationResult(MSG_RESP_GBOSS_OPERATE reply)
    {
        const int bossMapIsOpeningText = 80096;
        switch ((GuildQuestRetCode)reply.RetCode) // None means no error
        {
            case GuildQuestRetCode.Msg_Error_GuildQuest_None when reply.Type == BOSS_OPERATE_TYPE.BoEnterScene:
                Close(Immediately: true);
                Post(SysMessageTypes.SMT_GuildQuest_EnterBossScene);
                SceneController.singleton.EnterGuildBoss();
                break;
            case GuildQuestRetCode.Msg_Error_GuildQuest_None when reply.Type == BOSS_OPERATE_TYPE.BoActivate && guildBossInfo != null:
                _bossState.MarkWoken(guildBossInfo);
                ShowGBossInfo();
                break;
            case GuildQuestRetCode.Msg_Error_GuildQuest_None:
                break;
            case GuildQuestRetCode.Msg_Error_GuildQuest_PermissionDenied:
                Toast(SharedTexts.RankTooLow);
                break;
            case GuildQuestRetCode.Msg_Error_GuildQuest_MoneyNotEnough:
                Toast(_tooLittleMoneyText);
                break;
            case GuildQuestRetCode.Msg_Error_GuildQuest_ScenePending:
                Toast(bossMapIsOpeningText);
                break;
            case GuildQuestRetCode.Msg_Error_GuildQuest_SceneStatusError:
                Toast(SharedTexts.LeaveDungeonFirst);
                break;
            case GuildQuestRetCode.Msg_Error_GuildQuest_LevelLimit:
                Toast(PlayerSys.GetInstance().DescribeMissing(Feature.GuildBoss));
                break;
            default:
                MessagePanelMgr.GetInstance().ShowRefusal(reply.RetCode, $"The server refused a request about the guild's boss ({reply.Type}): {reply.RetCode}");
                LoadGuildBossData();
                break;
        }
    }

    private void ShowRanks(MSG_RESP_GBOSS_RANK reply)
    {
        if (reply.RetCode != 0)
        {
            return;
        }
        _ranks.Show(reply);
        if (_opensRanks)
        {
            _opensRanks = false;
            UIMgr.instance.OpenPanel<BossDamageRankPanel>().ShowRankItem(reply);
        }
    }

    private void ShowClaimedReward(MSG_RESP_GBOSS_REWARDS reply)
    {
        if (reply.RetCode == 0)
        {
            _bossState.RewardMap[(uint)reply.Id] = GuildQuestSys.Claimed;
            RewardInfo.ShowGained(BossRewards.RewardsOf(_bossState).FirstOrDefault(reward => reward.Key == (uint)reply.Id).Rewards?.RewardList ?? []);
            ShowGBossInfo();
        }
    }

    private void OnButtonRewardClick()
    {
        if (_rewards.rewardKey is { } reward) // null if no reward can be claimed
        {
            Quests.RequestBossReward((int)reward);
            return;
        }
        ShowRewards(isMarked: true);
    }

    /// <summary>Shows the rewards for the guild's damage. Does nothing before the server has answered.</summary>
    /// <param name="isMarked">Whether earned rewards are marked as such.</param>
    private void ShowRewards(bool isMarked)
    {
        if (guildBossInfo != null)
        {
            UIMgr.instance.OpenPanel<GuildBossRewardTip>().ShowRewardTip(guildBossInfo.DamageReward, isMarked ? _bossState.GuildDamage : 0);
        }
    }

    /// <summary>Wakes the shown boss, or goes to its map if it is awake. If neither is possible, tells the player why.</summary>
    private void OnButtonGoClick()
    {
        const int anotherIsAwakeText = 85008;
        if (_bossState.Status == BOSS_STATUS.BsCooldown)
        {
            var secondsLeft = SysMgr.GetInstance().SecondsUntil(_bossState.CooldownExpireAt);
            if (secondsLeft > 0) // 0 if the boss has recovered, which the server is about to report
            {
                Toast(Text(SharedTexts.ReadyAgainIn, UITools.GetInstance().FormateTime_With_Day(secondsLeft, isHideHour: false)));
            }
        }
        else if (_bossState.Status == BOSS_STATUS.BsActive)
        {
            if (_bossState.SelectListId != guildBossInfo?.ListId)
            {
                Toast(anotherIsAwakeText);
            }
            else if (TeamController.singleton.IsTeamFollowState(PlayerSys.OwnId))
            {
                Toast(SharedTexts.NotWhileFollowing);
            }
            else if (WorldMapSystem.Instance.currentMap is GuildBossMap { isEnter: true } map)
            {
                Close();
                map.SelectBoss();
            }
            else
            {
                Quests.RequestGBossOperate(BOSS_OPERATE_TYPE.BoEnterScene, monsterId: 0, bossListId: 0); // the server knows which boss is awake
            }
        }
        else if (_bossState.Status == BOSS_STATUS.BsAvailable && guildBossInfo != null)
        {
            if (CanWake)
            {
                Quests.RequestGBossOperate(BOSS_OPERATE_TYPE.BoActivate, monsterId: 0, guildBossInfo.ListId);
            }
            else
            {
                Toast(IsLeaderOrDeputy ? _tooLittleMoneyText : SharedTexts.RankTooLow);
            }
        }
    }
}
