namespace Vantor.Battle.Kinds;

/// <summary>A battle against the boss that all members of a guild fight together.</summary>
internal static class GuildBoss
{
    public static readonly BattleKind Kind = new(E_CombatType.GuildMonster)
    {
        Title = 80127, // "Guild boss"
        AttackerSkipsStartButton = true,
        ChoosesSide = true, // the player chooses the side from which to attack
        HidesOpponentPowerInBattle = true,
        IslandsNeverOverlap = true,
        IsAlwaysShownAsVictory = true, // even if the boss still stands; only the heading differs
        VictoryHeading = GetHeading,
        ResultText = DescribeDamage,
    };

    /// <summary>Returns "Well fought" while the boss still stands; null for a victory.</summary>
    private static string? GetHeading(BattleMessageEnum.BattleEnd end)
    {
        const int victory = 1;
        return end.result == victory ? null : Text(SharedTexts.WellFought);
    }

    public static string DescribeDamage(BattleMessageEnum.BattleEnd end, long damage)
    {
        const int damageDealtText = 84004;
        return $"{Text(damageDealtText)}{Colon}{UITools.GetInstance().ShowNumber((ulong)damage)}";
    }
}
