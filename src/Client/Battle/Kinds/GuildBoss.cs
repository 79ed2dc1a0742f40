namespace Vantor.Battle.Kinds;

/// <summary>A battle against the boss that all members of a guild fight together.</summary>
internal static class GuildBoss
{
    public static readonly BattleKind Kind = new(E_CombatType.GuildMonster)
    {
        Title = 80127,
        BeginsByItself = true,
        ChoosesSide = true,
        HidesPower = true,
        HasLoneCore = true,
        IsNeverLost = true,
        Praise = SayWellFought,
        Summary = SayDamage,
    };

    /// <summary>Returns "Well fought" while the boss still stands; null for a victory.</summary>
    private static string? SayWellFought(BattleMessageEnum.BattleEnd end)
    {
        const int victory = 1;
        const int wellFought = 692102;
        return end.result == victory ? null : Text(wellFought);
    }

    public static string SayDamage(BattleMessageEnum.BattleEnd end, long damage)
    {
        const int dealt = 84004;
        return $"{Text(dealt)}{Colon}{UITools.GetInstance().ShowNumber((ulong)damage)}";
    }
}
