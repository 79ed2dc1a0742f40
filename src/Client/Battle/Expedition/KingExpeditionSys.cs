using DuplicateMsg;
using Google.Protobuf;
using Vantor.Battle;
using Vantor.Game.WorldMap;

namespace Vantor.Sys.KingExpedition;

/// <summary>The player's progress in the expedition. Its chapters have stages, which the player wins one after the other.</summary>
public sealed partial class KingExpeditionSys : Sys_Singleton<KingExpeditionSys>, ISubSys
{
    /// <summary>The progress, as the server has sent it; null before.</summary>
    private KING_EXPEDITION_INFO? KingData;

    /// <summary>The server's day on which the progress was last received.</summary>
    private long LoadDay;

    /// <summary>Whether a stage can be challenged. False while the server hasn't answered the last challenge.</summary>
    private bool isOneBattle = true;

    /// <summary>Id of the special offer to show when the player leaves the expedition; -1 for none.</summary>
    public int trigerGiftId = -1;

    /// <summary>Requests the progress anew each day, because it contains how many quick rewards are left on that day.</summary>
    public KingExpeditionSys() => AskEachDay(() => KingData == null ? 0 : LoadDay, RequestKingExpeditionInfo);

    /// <summary>Whether the player hasn't opened the box with the heroes' rewards since the login. If so, the box glows unless it is empty.</summary>
    public bool RewardBoxLoginFirstShow { get; set; } = true;

    /// <summary>Whether the player has won a stage, and should see whether this has improved the rank in the newcomer ranking.</summary>
    public bool ShowRankChange { get; set; }

    /// <summary>Whether the player takes part in the newcomer ranking. Set by the expedition's panel.</summary>
    public bool IsJoinNoob { get; set; }

    /// <summary>The state of the newcomer ranking; 1 while the ranking is open. Set by the expedition's panel.</summary>
    public int IsNoobOpen { get; set; }

    /// <summary>Returns the number of a stage as players know it, such as 2-5.</summary>
    public static string StageNumber(int stage) => $"{ChapterOf(stage)}-{stage % 100}";

    /// <summary>Returns the name of a stage. It begins with the stage's number.</summary>
    public static string StageName(int stage) =>
        SchemeMgr.singleton.GetExpStageInfoMgr().GetExpStageInfo(stage) is { } info ? Text(info.StageName) : StageNumber(stage);

    /// <summary>Returns the chapter of a stage. The id 100205 is stage 5 of chapter 2.</summary>
    public static int ChapterOf(int stage) => (stage - 100000) / 100;

    /// <summary>Returns the player's progress; null until the server has sent it.</summary>
    public KING_EXPEDITION_INFO? GetKingExpeditionData() => KingData;

    /// <summary>Returns the last stage that the player has won; 0 for none.</summary>
    public int GetCurStage() => KingData?.CurStageId ?? 0;

    /// <summary>Returns the next stage to win; null after the last one.</summary>
    public ExpStageInfo? GetChallengeStage() => SchemeMgr.singleton.GetExpStageInfoMgr().GetNextStage(GetCurStage());

    /// <summary>Returns the id of the next stage to win; 0 after the last one, and until the server has sent the progress.</summary>
    public int GetChallengeStageIdStageId() => KingData == null ? 0 : GetChallengeStage()?.StageId ?? 0;

    /// <summary>Returns the seconds for which the heroes have collected, at most until the box was full.</summary>
    public long GetCollectedSeconds()
    {
        var maxSeconds = SchemeMgr.singleton.GetExpStageInfoMgr().GetExpCommonInfo()?.MaxTime ?? 0;
        return GetCurStage() == 0 ? 0 : Math.Clamp(SysMgr.Now - (long)KingData!.T1, 0, maxSeconds); // T1 is when the heroes began to collect
    }

    /// <summary>Whether the box is full. The heroes collect nothing more until the player empties it.</summary>
    public bool HasFullBox() => GetCollectedSeconds() is > 0 and var collected && collected == SchemeMgr.singleton.GetExpStageInfoMgr().GetExpCommonInfo()?.MaxTime;

    /// <summary>Opens the expedition. While the player's island follows the captain of a team, only shows a message.</summary>
    public static void Enter()
    {
        if (TeamController.singleton.IsTeamFollowState(PlayerSys.OwnId))
        {
            Toast(SharedTexts.NotWhileFollowing);
            return;
        }
        UIMgr.instance.CloseAll();
        SceneController.singleton.EnterKingExpedition();
    }

    /// <summary>Stores the last stage that the player has won. This can unlock the next boss.</summary>
    public void UpdateKingData(int chapterId, int stageId) => ChangeData(data =>
    {
        (data.CurChapterId, data.CurStageId) = (chapterId, stageId);
        ShowBossButtonDotAfterStageVictory();
    });

    public void RequestKingExpeditionInfo() => Send(new MSG_REQUEST_KING_EXPEDITION_INFO());

    /// <summary>Challenges a stage. Does nothing while the server hasn't answered the last challenge.</summary>
    public void RequestKingExpeditionChallenge(int chapterId, int stageId) =>
        SendChallenge(new MSG_REQUEST_KING_EXPEDITION_CHALLENGE { ChapterId = chapterId, StageId = stageId }, ref isOneBattle);

    /// <param name="receive">True to claim what the heroes have collected, false to only ask for it.</param>
    public void RequestKingExpeditionReward(bool receive) =>
        SendOnce<MSG_RESP_RECEIVE_KING_EXPEDITION_REWARD>(new MSG_REQUEST_RECEIVE_KING_EXPEDITION_REWARD { Receive = receive });

    /// <summary>Requests a quick reward, which is the income of some hours.</summary>
    /// <param name="isFree">Whether to use one of the day's free rewards. The others cost gems.</param>
    public void RequestKingExpeditionFastReward(bool isFree) => SendOnce<MSG_RESP_QUICK_HANG>(new MSG_REQUEST_QUICK_HANG { Free = isFree });

    public void RegisterMessageCallback()
    {
        HearNewDay(RequestKingExpeditionInfo); // AskEachDay asks too, but so early that the answer can still contain yesterday's numbers
        Hear(MSG_RESP_KING_EXPEDITION_INFO.Parser, OnInfo);
        Hear(MSG_RESP_KING_EXPEDITION_CHALLENGE.Parser, reply =>
        {
            isOneBattle = true;
            OnChallenge(reply.RetCode, E_CombatType.Dungeon);
        });
        Hear(MSG_NOTICE_KING_EXPEDITION_CHALLENGE_RESULT.Parser, OnStageResult);
        Hear(MSG_RESP_RECEIVE_KING_EXPEDITION_REWARD.Parser, OnReward);
        Hear(MSG_RESP_QUICK_HANG.Parser, OnFastReward);
        Hear(MSG_RESP_BOSS_RUSH_CHALLENGE.Parser, OnBossChallenge);
        Hear(MSG_NOTICE_BOSS_RUSH_CHALLENGE_RESULT.Parser, OnBossResult);
        // How many training battles the player has won. They come before the first raid.
        Hear(MSG_SYNC_NOVICE_DUPLICATE_INFO.Parser, notice => ChangeData(data => data.NoviceDuplicateIndex = notice.Index));
    }

    public void Clear()
    {
        KingData = null;
        isOneBattle = true;
        RewardBoxLoginFirstShow = true;
        trigerGiftId = -1;
        ClearBosses();
    }

    /// <summary>Changes the player's progress. Does nothing until the server has sent it.</summary>
    private void ChangeData(Action<KING_EXPEDITION_INFO> change)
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
            ShowBossButtonDotAfterLogin();
            LoadDay = SysMgr.Today;
            Post(SysMessageTypes.SMT_KingExpedtion_Info, 0, KingData);
        }
    }

    /// <summary>Sends a challenge unless the server hasn't answered the last one.</summary>
    /// <param name="canChallenge">Whether the last challenge has been answered. The method sets it to false when it sends.</param>
    private static void SendChallenge(IMessage challenge, ref bool canChallenge)
    {
        if (canChallenge)
        {
            canChallenge = false;
            Send(challenge);
        }
    }

    /// <summary>Handles the answer to a challenge. If it was accepted, the messages of the battle itself follow.</summary>
    private static void OnChallenge(int error, E_CombatType kind)
    {
        if (error != 0)
        {
            BattleScheduler.singleton.LinkErrorAndExit((byte)error, kind);
            return;
        }
        Post(SysMessageTypes.SMT_KingExpedtion_Challenge, result: 0, data: 0);
    }

    private void OnStageResult(MSG_NOTICE_KING_EXPEDITION_CHALLENGE_RESULT notice)
    {
        if (notice.RetCode == 0)
        {
            UpdateKingData(notice.CurChapterId, notice.CurStageId);
            Post(SysMessageTypes.SMT_KingExpedtion_Result, 0, notice);
        }
    }

    private void OnReward(MSG_RESP_RECEIVE_KING_EXPEDITION_REWARD reply)
    {
        if (reply.Receive) // false if the client has only asked what the heroes have collected
        {
            ChangeData(data =>
            {
                data.T1 = reply.T1; // when the heroes began to collect
                data.T2 = reply.T2; // nothing reads it yet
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
        // Every answer says how many quick rewards are left today, even if the server has refused this one.
        ChangeData(data =>
        {
            data.DailyFreeNum = reply.DailyFreeNum;
            data.DailyPayNum = reply.DailyPayNum;
        });
        Post(SysMessageTypes.SMT_KingExpedtion_QuickHangReward, 0, reply);
    }
}
