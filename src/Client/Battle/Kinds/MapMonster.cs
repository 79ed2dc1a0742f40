using Vantor.UI.Guild;

namespace Vantor.Battle.Kinds;

/// <summary>A battle of one or more players against a monster of the world map or the guild hunt.</summary>
internal static class MapMonster
{
    public static readonly BattleKind Kind = new(E_CombatType.Monster)
    {
        Process = E_ProcessType.M_PVE, // several players against an enemy that the game controls
        IsNamedAfterOpponent = true,
        AttackerSkipsStartButton = true,
        ChoosesSide = true, // the player chooses the side from which to attack
        HidesOpponentPowerInBattle = true,
        IslandDistance = 0, // before the start, the player's island touches the monster's
        IslandsNeverOverlap = true,
        HidesLoot = true, // hides the space for loot, which nothing fills yet
        ResultText = DescribeResult,
    };

    /// <summary>Returns the text below the result. The battle's targetID is the dungeon that contains the monster's army.</summary>
    private static string DescribeResult(BattleMessageEnum.BattleEnd end, long damage)
    {
        const int victory = 1;
        const int attackLordsCoreText = 698601;
        const int damageCountsText = 698604;
        const int needsSeveralVictories = 2; // value of waveCount for monsters that must be defeated several times
        if (end.result != victory && damage > 0)
        {
            var damageToCore = GuildBoss.DescribeDamage(end, damage);
            return IsLord((int)end.targetID) ? $"{damageToCore}\n{Text(damageCountsText)}" : damageToCore;
        }
        if (end.result != victory && IsLord((int)end.targetID))
        {
            return Text(attackLordsCoreText); // the attack hasn't damaged the core
        }
        if (end.result != victory)
        {
            return "";
        }
        if (end.waveCount == needsSeveralVictories)
        {
            return DescribeCheckpoint(end.CheckPointID, reward: end.exShowVal);
        }
        return SceneController.LastView == E_ViewStatus.GUILDHUNTING ? DescribeHuntScore((int)end.targetID) : DescribeMissingRewards(end, E_ViewStatus.WORLD);
    }

    /// <summary>Returns the text for a cleared checkpoint: one of the victories needed to defeat a monster.</summary>
    /// <param name="checkpoint">Number of the checkpoint; 0 when all are cleared.</param>
    /// <param name="reward">The kind of reward that the checkpoint brings.</param>
    private static string DescribeCheckpoint(int checkpoint, int reward)
    {
        const int allCheckpointsText = 507026;
        var text = reward switch
        {
            80001 => 507024, // the usual reward
            80004 => 507027, // more gold
            80005 => 507028, // more crystal
            80006 => 507029, // more items
            80007 => 150113, // rare items
            80008 => 150114, // double rewards
            _ => 0,
        };
        if (text == 0)
        {
            return "";
        }
        return checkpoint < 1 ? Text(allCheckpointsText) : Text(text, checkpoint.ToString());
    }

    /// <summary>Returns the text that the player has already won all rewards of the day; "" if this victory has brought some.</summary>
    /// <param name="view">A view with a daily limit for rewards, such as the world map. If the battle began in another view, the result is "".</param>
    public static string DescribeMissingRewards(BattleMessageEnum.BattleEnd end, E_ViewStatus view)
    {
        const int allRewardsWonText = 692115;
        return SceneController.LastView == view && end.items.Count + end.resourceses.Count == 0 ? Text(allRewardsWonText) : "";
    }

    /// <summary>Whether a monster is a lord. Lords don't heal between two attacks.</summary>
    /// <param name="dungeon">The dungeon that contains the monster's army.</param>
    private static bool IsLord(int dungeon)
    {
        const int lord = 3;
        return SchemeMgr.singleton.GetNpcInfoMgr().aNPCInfoList._List.Values.Any(monster => monster.Type == lord && monster.Stage == dungeon);
    }

    /// <summary>Returns the points that the monster brings in the hunt, as a text; empty for none.</summary>
    /// <param name="dungeon">The dungeon that contains the monster's army.</param>
    private static string DescribeHuntScore(int dungeon) => SchemeMgr.singleton.GetNpcInfoMgr().aNPCInfoList._List.Values
        .Where(monster => monster.Stage == dungeon).Select(static monster => HuntTexts.DescribePointsFor(monster.NameId)).FirstOrDefault(static text => text != "") ?? "";
}
