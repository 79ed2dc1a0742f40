using BattleServerMsg;
using Vantor.UI.Battle.BattleInlet;

namespace Vantor.Battle.Kinds;

/// <summary>The defence of the player's own island against attackers who land in several rounds.</summary>
internal static class HomelandDefense
{
    public static readonly BattleKind Kind = new(E_CombatType.HomeLand_Defense)
    {
        Request = static _ => new MSG_REQUEST_HOMELAND_DEFENCE_BATTLE(),
        Title = 90021,
        HasRounds = true,
        IsNeverLost = true,
        Praise = SayHeld,
        Settled = KeepProgress,
        Summary = SayRounds,
        Return = ReturnToStages,
        Abandoned = static () => Post(SysMessageTypes.SMT_HomeLandDefenseBack),
    };

    private static void ReturnToStages(int points)
    {
        var choice = UIMgr.instance.OpenPanel<BattleInletPanel>();
        choice.OpenHomeLandDefTab();
        choice.TurnStageRound();
    }

    /// <summary>Returns the heading: the last round held, or null for the usual "Victory" if the whole stage is cleared.</summary>
    private static string? SayHeld(BattleMessageEnum.BattleEnd end)
    {
        const int held = 692101;
        const int wellFought = 692102;
        var rounds = SchemeMgr.singleton.GetHomeLandDefenseInfoMgr().GetRoundInfoListByStageId(end.CheckPointID)?.Count;
        return end.waveCount >= rounds ? null : end.waveCount == 0 ? Text(wellFought) : Text(held, $"{end.waveCount}");
    }

    /// <summary>Updates the player's round and stage at once, and notes the former round in the result.</summary>
    private static void KeepProgress(BattleMessageEnum.BattleEnd end)
    {
        var player = PlayerSys.GetInstance().GetPlayerData();
        end.lastRoundId = player.HomeDefRound;
        if (end.waveCount > player.HomeDefRound)
        {
            var stages = SchemeMgr.singleton.GetHomeLandDefenseInfoMgr();
            player.HomeDefRound = end.waveCount;
            if (end.waveCount == stages.GetRoundInfoListByStageId(end.CheckPointID)?.Count && stages.IsExsitNextStage(end.CheckPointID + 1))
            {
                player.HomeDefStage = end.CheckPointID + 1;
                player.HomeDefRound = 0;
            }
        }
    }

    private static string SayRounds(BattleMessageEnum.BattleEnd end, long damage)
    {
        const int cleared = 90029;
        const int rewardsWait = 90030;
        const int none = 90027;
        const int tryAgain = 90028;
        var isFurther = end.waveCount > end.lastRoundId || end.items.Count + end.resourceses.Count > 0; // a reconnect may have updated lastRoundId
        return isFurther ? $"{Text(cleared, end.waveCount.ToString())}\n{Text(rewardsWait)}" : $"{Text(none)}\n{Text(tryAgain)}";
    }
}
