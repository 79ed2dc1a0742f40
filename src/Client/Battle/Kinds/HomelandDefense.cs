using BattleServerMsg;
using Vantor.UI.Battle.BattleInlet;

namespace Vantor.Battle.Kinds;

/// <summary>The defence of the player's own island against attackers who land in several rounds.</summary>
internal static class HomelandDefense
{
    public static readonly BattleKind Kind = new(E_CombatType.HomeLand_Defense)
    {
        Request = static _ => new MSG_REQUEST_HOMELAND_DEFENCE_BATTLE(),
        Title = 90021, // "Homeland Defence"
        HasRounds = true,
        IsAlwaysShownAsVictory = true,
        VictoryHeading = GetHeading,
        ResultReceived = UpdateProgress,
        ResultText = DescribeRounds,
        OpenPreviousScreen = ReturnToStages,
        LeftBeforeStart = static () => Post(SysMessageTypes.SMT_HomeLandDefenseBack),
    };

    /// <summary>Opens the list of stages, and selects the player's current one.</summary>
    private static void ReturnToStages(int _)
    {
        var panel = UIMgr.instance.OpenPanel<BattleInletPanel>();
        panel.OpenHomeLandDefTab();
        panel.TurnStageRound();
    }

    /// <summary>Returns a heading with the last round that the player has won; null for the usual "Victory".</summary>
    private static string? GetHeading(BattleMessageEnum.BattleEnd end)
    {
        const int roundWonText = 692101;
        var wonRounds = end.waveCount;
        var rounds = SchemeMgr.singleton.GetHomeLandDefenseInfoMgr().GetRoundInfoListByStageId(end.CheckPointID)?.Count;
        if (wonRounds >= rounds)
        {
            return null;
        }
        return wonRounds == 0 ? Text(SharedTexts.WellFought) : Text(roundWonText, $"{wonRounds}");
    }

    /// <summary>Updates the player's round and stage, and stores the former round in the result.</summary>
    private static void UpdateProgress(BattleMessageEnum.BattleEnd end)
    {
        var player = PlayerSys.GetInstance().GetPlayerData();
        var stage = end.CheckPointID;
        var wonRounds = end.waveCount;
        end.lastRoundId = player.HomeDefRound;
        if (wonRounds > player.HomeDefRound)
        {
            var stages = SchemeMgr.singleton.GetHomeLandDefenseInfoMgr();
            player.HomeDefRound = wonRounds;
            if (wonRounds == stages.GetRoundInfoListByStageId(stage)?.Count && stages.IsExsitNextStage(stage + 1)) // despite its name, says whether the given stage exists
            {
                player.HomeDefStage = stage + 1;
                player.HomeDefRound = 0;
            }
        }
    }

    /// <summary>Returns a text about the rounds won and their rewards.</summary>
    private static string DescribeRounds(BattleMessageEnum.BattleEnd end, long damage)
    {
        const int roundClearedText = 90029;
        const int rewardsText = 90030;
        const int noRoundClearedText = 90027;
        const int tryAgainText = 90028;
        var wonRounds = end.waveCount;
        // After a reconnect, lastRoundId can already include the rounds of this battle. Then only the rewards show that the player has won some.
        var hasWonMore = wonRounds > end.lastRoundId || end.items.Count + end.resourceses.Count > 0;
        return hasWonMore ? $"{Text(roundClearedText, wonRounds.ToString())}\n{Text(rewardsText)}" : $"{Text(noRoundClearedText)}\n{Text(tryAgainText)}";
    }
}
