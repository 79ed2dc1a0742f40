using DuplicateMsg;
using Vantor.Battle;
using Vantor.Game.WorldMap;

namespace Vantor.Sys.KingExpedition;

/// <summary>How far the player is in the king's expedition, with its bosses and with what his heroes collect there meanwhile.</summary>
public sealed class KingExpeditionSys : Sys_Singleton<KingExpeditionSys>, ISubSys
{
    private KING_EXPEDITION_INFO? KingData;

    /// <summary>Off while the server hasn't answered the challenge of a stage, or of a boss.</summary>
    private bool isOneBattle = true;
    private bool isOneBoss = true;

    /// <summary>The next news of the server are the first.</summary>
    private bool isOne = true;

    /// <summary>A stage may still open the way to the next boss. Once told, that isn't told again until he is beaten.</summary>
    private bool isShowone = true;

    /// <summary>The bosses' button has a mark: one has come whom the player hasn't seen.</summary>
    private bool isBossTips = true;

    /// <summary>The server's day of its last news.</summary>
    private long LoadDay;

    /// <summary>A triggered gift to be offered when the player leaves the expedition; -1 for none.</summary>
    public int trigerGiftId = -1;

    /// <summary>A new day brings new quick rewards.</summary>
    public KingExpeditionSys() => AskEachDay(() => KingData == null ? 0 : LoadDay, RequestKingExpeditionInfo);

    /// <summary>The chest with what the heroes have collected may call once after each login, until the player has pressed it.</summary>
    public bool RewardBoxLoginFirstShow { get; set; } = true;

    /// <summary>A stage has been won: if that brings the player forward in the newcomers' race, he is told.</summary>
    public bool ShowRankChange { get; set; }

    /// <summary>He takes part in that race, as the expedition's screen knows it.</summary>
    public bool IsJoinNoob { get; set; }

    /// <summary>The state of that race as last told there: 1 while it runs.</summary>
    public int IsNoobOpen { get; set; }

    /// <summary>The boss that the player can fight next. Null when all are beaten.</summary>
    public BossRuchInfo? NextBoss => SchemeMgr.singleton.GetBossRuchInfoMgr().GetBossRuchInfo((KingData?.CurBossStageId ?? 0) + 1);

    /// <summary>The stage as players know it: its chapter and its place there.</summary>
    public static string NumberOf(int stage) => $"{ChapterOf(stage)}-{stage % 100}";

    /// <summary>What players call the stage. It begins with its number.</summary>
    public static string NameOf(int stage) =>
        SchemeMgr.singleton.GetExpStageInfoMgr().GetExpStageInfo(stage) is { } info ? Text(info.StageName) : NumberOf(stage);

    public static int ChapterOf(int stage) => (stage - 100000) / 100;

    /// <summary>Null until the server has told it.</summary>
    public KING_EXPEDITION_INFO? GetKingExpeditionData() => KingData;

    /// <summary>The last stage that was won, or 0.</summary>
    public int GetCurStage() => KingData?.CurStageId ?? 0;

    /// <summary>The stage to be fought next. Null after the last one.</summary>
    public ExpStageInfo? GetChallengeStage() => SchemeMgr.singleton.GetExpStageInfoMgr().GetNextStage(GetCurStage());

    /// <summary>Its number: 0 after the last one, and until the server has told how far the player is.</summary>
    public int GetChallengeStageIdStageId() => KingData == null ? 0 : GetChallengeStage()?.StageId ?? 0;

    /// <summary>For how many seconds the heroes have been collecting; at some point their bags are full.</summary>
    public long GetCollectedSeconds()
    {
        var most = SchemeMgr.singleton.GetExpStageInfoMgr().GetExpCommonInfo()?.MaxTime ?? 0;
        return GetCurStage() == 0 ? 0 : Math.Clamp(SysMgr.Now - (long)KingData!.T1, 0, most);
    }

    /// <summary>The heroes can't carry more until the player takes what they have collected.</summary>
    public bool HasFullChest() => GetCollectedSeconds() is > 0 and var collected && collected == SchemeMgr.singleton.GetExpStageInfoMgr().GetExpCommonInfo()?.MaxTime;

    /// <summary>All ways lead through here. Whoever sails behind a captain stays there.</summary>
    public static void Enter()
    {
        if (TeamController.singleton.IsTeamFollowState(PlayerSys.OwnId))
        {
            Toast(SharedTexts.FollowsCaptain);
            return;
        }
        UIMgr.instance.CloseAll();
        SceneController.singleton.EnterKingExpedition();
    }

    /// <summary>A boss has come whom the player hasn't seen yet.</summary>
    public bool GetBossTips() => isBossTips;

    public void SetBossTips(bool isNew) => isBossTips = isNew;

    /// <summary>A stage has been won.</summary>
    public void UpdateKingData(int chapterId, int stageId) => Change(data =>
    {
        (data.CurChapterId, data.CurStageId) = (chapterId, stageId);
        if (isShowone)
        {
            FindNewBoss();
            isShowone = !isBossTips;
        }
    });

    public void RequestKingExpeditionInfo() => Send(new MSG_REQUEST_KING_EXPEDITION_INFO());

    /// <summary>One at a time; the same for bosses.</summary>
    public void RequestKingExpeditionChallenge(int chapterId, int stageId) =>
        Challenge(ref isOneBattle, new MSG_REQUEST_KING_EXPEDITION_CHALLENGE { ChapterId = chapterId, StageId = stageId });

    public void RequestBossRushChallenge(int id)
    {
        Log.Info("MSG_REQUEST_BOSS_RUSH_CHALLENGE  ");
        Challenge(ref isOneBoss, new MSG_REQUEST_BOSS_RUSH_CHALLENGE { Id = id });
    }

    /// <param name="receive">Takes what the heroes have collected, and doesn't only ask for it.</param>
    public void RequestKingExpeditionReward(bool receive) =>
        SendOnce<MSG_RESP_RECEIVE_KING_EXPEDITION_REWARD>(new MSG_REQUEST_RECEIVE_KING_EXPEDITION_REWARD { Receive = receive });

    /// <summary>The yield of some hours at once.</summary>
    public void RequestKingExpeditionFastReward(bool isFree) => SendOnce<MSG_RESP_QUICK_HANG>(new MSG_REQUEST_QUICK_HANG { Free = isFree });

    public void RegisterMessageCallback()
    {
        HearNewDay(RequestKingExpeditionInfo); // asked in the day's first second, the server may have told the old one
        Hear(MSG_RESP_KING_EXPEDITION_INFO.Parser, OnInfo);
        Hear(MSG_RESP_KING_EXPEDITION_CHALLENGE.Parser, reply =>
        {
            isOneBattle = true;
            OnChallenge(reply.RetCode, E_CombatType.Dungeon);
        });
        Hear(MSG_NOTICE_KING_EXPEDITION_CHALLENGE_RESULT.Parser, OnStageResult);
        Hear(MSG_RESP_RECEIVE_KING_EXPEDITION_REWARD.Parser, OnReward);
        Hear(MSG_RESP_QUICK_HANG.Parser, OnFastReward);
        Hear(MSG_RESP_BOSS_RUSH_CHALLENGE.Parser, reply =>
        {
            isOneBoss = true;
            OnChallenge(reply.RetCode, E_CombatType.BossDungeon);
        });
        Hear(MSG_NOTICE_BOSS_RUSH_CHALLENGE_RESULT.Parser, OnBossResult);
        Hear(MSG_SYNC_NOVICE_DUPLICATE_INFO.Parser, notice => Change(data => data.NoviceDuplicateIndex = notice.Index));
    }

    public void Clear()
    {
        KingData = null;
        isOne = isShowone = isBossTips = isOneBattle = isOneBoss = RewardBoxLoginFirstShow = true;
        trigerGiftId = -1;
    }

    private static void Challenge(ref bool isPossible, Google.Protobuf.IMessage request)
    {
        if (isPossible)
        {
            isPossible = false;
            Send(request);
        }
    }

    private void Change(Action<KING_EXPEDITION_INFO> change)
    {
        if (KingData != null)
        {
            change(KingData);
        }
    }

    private void OnInfo(MSG_RESP_KING_EXPEDITION_INFO reply)
    {
        if (reply.RetCode != 0)
        {
            return;
        }
        KingData = reply.Data;
        if (KingData != null)
        {
            isBossTips = isOne ? CanFightNextBoss : isBossTips;
            isOne = false;
            LoadDay = SysMgr.Today;
            Post(SysMessageTypes.SMT_KingExpedtion_Info, 0, KingData);
        }
    }

    /// <summary>What comes next is the battle itself.</summary>
    private static void OnChallenge(int error, E_CombatType kind)
    {
        if (error != 0)
        {
            BattleScheduler.singleton.LinkErrorAndExit((byte)error, kind);
            return;
        }
        Post(SysMessageTypes.SMT_KingExpedtion_Challenge, 0, 0);
    }

    private bool CanFightNextBoss => NextBoss is { } boss && GetCurStage() >= boss.UnlockStage;

    /// <summary>A stage or a boss has been won, which may bring the next boss.</summary>
    private void FindNewBoss()
    {
        isBossTips = CanFightNextBoss;
        if (isBossTips)
        {
            Post(SysMessageTypes.SMT_Boss_TipsSet);
        }
    }

    private void OnStageResult(MSG_NOTICE_KING_EXPEDITION_CHALLENGE_RESULT notice)
    {
        if (notice.RetCode == 0)
        {
            UpdateKingData(notice.CurChapterId, notice.CurStageId);
            Post(SysMessageTypes.SMT_KingExpedtion_Result, 0, notice);
        }
    }

    private void OnBossResult(MSG_NOTICE_BOSS_RUSH_CHALLENGE_RESULT notice)
    {
        if (notice.RetCode == 0)
        {
            if (notice.Result)
            {
                Change(data =>
                {
                    data.CurBossStageId = notice.CurBossStageId;
                    FindNewBoss();
                    isShowone |= !isBossTips;
                });
            }
            Post(SysMessageTypes.SMT_BossRuch_Result, 0, notice);
        }
    }

    private void OnReward(MSG_RESP_RECEIVE_KING_EXPEDITION_REWARD reply)
    {
        if (reply.Receive) // a refusal tells the times as well
        {
            Change(data =>
            {
                data.T1 = reply.T1;
                data.T2 = reply.T2;
            });
        }
        if (reply.RetCode == 0)
        {
            PlateformInterface.GetInstance().GetLogEventMgr().LogEvent(
                LogEventTypes.Expedition_Reward, $"{reply.Receive}", string.Join(' ', reply.ItemData.Select(static item => $"{item.ItemId}x{item.Count}")),
                string.Join(' ', reply.ResourceData.Select(static resource => $"{resource.ResourceType}x{resource.Count}")));
        }
        Post(SysMessageTypes.SMT_KingExpedtion_Reward, reply.RetCode, reply);
    }

    private void OnFastReward(MSG_RESP_QUICK_HANG reply)
    {
        Change(data => // a refusal tells them as well
        {
            data.DailyFreeNum = reply.DailyFreeNum;
            data.DailyPayNum = reply.DailyPayNum;
        });
        Post(SysMessageTypes.SMT_KingExpedtion_QuickHangReward, 0, reply);
    }
}
