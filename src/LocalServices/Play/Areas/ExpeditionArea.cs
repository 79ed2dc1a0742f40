using DuplicateMsg;
using Vantor.Battle;
using Vantor.Sys.Hero;

namespace Vantor.LocalServices;

/// <summary>
/// The expedition: its stages, and what heroes collect there as time passes. Also answers the requests of the Boss Rush and of the training camp.
/// </summary>
internal sealed class ExpeditionArea : Area
{
    public ExpeditionArea(Session session)
        : base(session)
    {
        On<MSG_REQUEST_KING_EXPEDITION_INFO>(_ => Enter());
        On<MSG_REQUEST_KING_EXPEDITION_CHALLENGE>(ChallengeStage);
        On<MSG_REQUEST_BOSS_RUSH_CHALLENGE>(ChallengeBoss);
        On<MSG_REQUEST_RECEIVE_KING_EXPEDITION_REWARD>(CollectRewards);
        On<MSG_REQUEST_QUICK_HANG>(CollectQuickRewards);
        On<MSG_REQUEST_NOVICE_DUPLICATE>(_ => Train());
    }

    /// <summary>The player's progress. Its T1 is when the heroes began to collect, in seconds of the server clock.</summary>
    private KING_EXPEDITION_INFO Progress => Player.Expedition.Data;

    private ExpCommonInfo Rules => Tables.Get<ExpCommonInfo>();

    private IEnumerable<ExpStageInfo> Stages => Tables.Get<KingExpedtionInfo>()._List.Values.SelectMany(static chapter => chapter.ExpStageInfoList.Values);

    /// <summary>The last stage that the player has won. If the table no longer has it, the last one before it; null if there is none.</summary>
    private ExpStageInfo? LastWonStage => Stages.Where(stage => stage.StageId <= Progress.CurStageId).MaxBy(static stage => stage.StageId);

    public override void Enter()
    {
        if (Clock.IsOver((long)Progress.QuickHangResetTime))
        {
            Progress.QuickHangResetTime = (ulong)Clock.Tomorrow;
            Progress.DailyFreeNum = Rules.DailyFreeNum;
            Progress.DailyPayNum = Rules.DailyPayNum;
        }
        Progress.T1 = Math.Min(Progress.T1, (ulong)Clock.Seconds); // the device's clock may have been ahead
        Send(Player.Expedition);
    }

    private void ChallengeStage(MSG_REQUEST_KING_EXPEDITION_CHALLENGE request)
    {
        var next = Tables.Get<KingExpedtionInfo>().FindNextStage(Progress.CurStageId);
        if (next == null || next.StageId != request.StageId)
        {
            Send(new MSG_RESP_KING_EXPEDITION_CHALLENGE { RetCode = (int)DuplicateRetCode.Msg_Error_Duplicate_Lock });
            return;
        }
        Send(new MSG_RESP_KING_EXPEDITION_CHALLENGE());
        Battles.Begin(E_CombatType.Dungeon, next.Dungeon, () => Win(next), SidesOf(next));
    }

    private void ChallengeBoss(MSG_REQUEST_BOSS_RUSH_CHALLENGE request)
    {
        var boss = Tables.Get<BossRuchInfoList>()._List.GetValueOrDefault(Progress.CurBossStageId + 1);
        if (boss == null || boss.Id != request.Id || Progress.CurStageId < boss.UnlockStage)
        {
            Send(new MSG_RESP_BOSS_RUSH_CHALLENGE { RetCode = (int)DuplicateRetCode.Msg_Error_Duplicate_Lock });
            return;
        }
        Send(new MSG_RESP_BOSS_RUSH_CHALLENGE());
        Battles.Begin(E_CombatType.BossDungeon, boss.BossStage, () =>
        {
            Progress.CurBossStageId = boss.Id;
            Send(new MSG_NOTICE_BOSS_RUSH_CHALLENGE_RESULT { Result = true, CurBossStageId = boss.Id });
            return [.. boss.RewardShowRes, .. boss.RewardShowItem];
        });
    }

    /// <summary>Returns the sides from which a stage can be attacked, as bits: bit 2 is left, 3 up, 4 right, 5 down.</summary>
    private static int SidesOf(ExpStageInfo stage)
    {
        int[] directions = [stage.Direction1, stage.Direction2, stage.Direction3, stage.Direction4];
        return directions.Select(static (direction, index) => direction > 0 ? 1 << (index + 2) : 0).Sum();
    }

    /// <summary>Records that the player has won the next stage, and returns its reward.</summary>
    private List<QuestReward> Win(ExpStageInfo stage)
    {
        if (Progress.CurStageId == 0)
        {
            Progress.T1 = (ulong)Clock.Seconds;
            Send(Player.Expedition);
        }
        Player.CountGoal(Goal.StagesWon);
        Progress.CurStageId = stage.StageId;
        Progress.CurChapterId = (stage.StageId - 100_000) / 100; // 100203 is the third stage of chapter 2
        Send(new MSG_NOTICE_KING_EXPEDITION_CHALLENGE_RESULT { Result = true, CurChapterId = Progress.CurChapterId, CurStageId = Progress.CurStageId });
        return [.. stage.RewardShowRes, .. stage.RewardShowItem];
    }

    /// <summary>Leads the player into the next battle of the training camp. After the last one, answers that there is no such battle.</summary>
    private void Train()
    {
        const int noDungeon = 0;
        var number = Progress.NoviceDuplicateIndex + 1;
        var training = Tables.Get<TrainingCampInfoList>()._List.GetValueOrDefault(number);
        Battles.Begin(E_CombatType.NoviceDungeon, training?.Dungeon ?? noDungeon, () =>
        {
            Progress.NoviceDuplicateIndex = number;
            Send(new MSG_SYNC_NOVICE_DUPLICATE_INFO { Index = number });
            return [.. ItemArea.RollDropList(Tables, training!.Drop)];
        }, addToResult: end => end.ExArg = number); // tells the tutorial which battle it was
    }

    /// <summary>Tells the player what the heroes have collected. If the request says so, the player also gets it.</summary>
    private void CollectRewards(MSG_REQUEST_RECEIVE_KING_EXPEDITION_REWARD request)
    {
        var seconds = Math.Min(Clock.Seconds - (long)Progress.T1, Rules.MaxTime);
        var yield = YieldOf(seconds, Player.StarDustRemainder);
        if (request.Receive)
        {
            Player.StarDustRemainder = (Player.StarDustRemainder + GetStarDust(seconds)) % ServerClock.SecondsAnHour; // less than a piece, kept for the next time
            Player.CountGoal(Goal.ExpeditionRewards);
            Progress.T1 = (ulong)Clock.Seconds;
            Purse.Gain(yield);
        }
        var reply = new MSG_RESP_RECEIVE_KING_EXPEDITION_REWARD { T1 = Progress.T1, Receive = request.Receive };
        Purse.AddToMessage(yield, reply.ItemData, reply.ResourceData);
        Send(reply);
    }

    /// <summary>Gives at once what the heroes would collect in some hours.</summary>
    private void CollectQuickRewards(MSG_REQUEST_QUICK_HANG request)
    {
        var reply = new MSG_RESP_QUICK_HANG();
        var timesPaidToday = Rules.DailyPayNum - Progress.DailyPayNum;
        var price = Prices.Next(Rules.PayCost, Rules.AddCost, timesPaidToday);
        if (request.Free ? Progress.DailyFreeNum < 1 : Progress.DailyPayNum < 1)
        {
            reply.RetCode = (int)(request.Free ? DuplicateRetCode.Msg_Error_Duplicate_No_Daily_Free_Num : DuplicateRetCode.Msg_Error_Duplicate_No_Daily_Pay_Num);
        }
        else if (!request.Free && !Purse.Pay(ResourceType.RT_Gem, price))
        {
            reply.RetCode = (int)DuplicateRetCode.Msg_Error_Duplicate_Gem_Not_Enough;
        }
        else
        {
            Player.CountGoal(Goal.QuickRewards);
            Progress.DailyFreeNum -= request.Free ? 1 : 0;
            Progress.DailyPayNum -= request.Free ? 0 : 1;
            var yield = YieldOf(Rules.TimeValue6);
            Purse.Gain(yield);
            Purse.AddToMessage(yield, reply.ItemData, reply.ResourceData);
        }
        reply.DailyFreeNum = Progress.DailyFreeNum;
        reply.DailyPayNum = Progress.DailyPayNum;
        Send(reply);
    }

    /// <summary>Returns the star dust that heroes find in this time, in 1/3600 of a piece.</summary>
    private long GetStarDust(long seconds) => (LastWonStage?.Value2 ?? 0) * seconds; // Value2 is the star dust per hour

    /// <summary>Returns the experience, the gold and the star dust that heroes collect in this time.</summary>
    /// <param name="leftoverDust">Star dust left from last time, in 1/3600 of a piece. Without it, players who collect often would get none.</param>
    private List<QuestReward> YieldOf(long seconds, long leftoverDust = 0)
    {
        // A stage's Exp and Value1 are the experience and the gold per minute.
        var stage = LastWonStage;
        return stage == null ? [] : new List<QuestReward>
        {
            Purse.Resource(ResourceType.RT_Exp, (int)(stage.Exp * seconds / 60)),
            Purse.Resource(ResourceType.RT_Gold, (int)(stage.Value1 * seconds / 60)),
            new() { ItemId = HeroLevels.StarDust, Num = (int)((GetStarDust(seconds) + leftoverDust) / ServerClock.SecondsAnHour) },
        }.FindAll(static gain => gain.Num > 0);
    }
}
