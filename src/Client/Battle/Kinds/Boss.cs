namespace Vantor.Battle.Kinds;

/// <summary>A battle against one of the bosses of the expedition.</summary>
internal static class Boss
{
    public static readonly BattleKind Kind = new(E_CombatType.BossDungeon)
    {
        Request = Stage.RequestDungeon,
        Title = 305004, // "Boss Rush"
        AttackerSkipsStartButton = true,
        ChoosesSide = true, // the player chooses the side from which to attack
        HidesOpponentPowerInBattle = true,
        KeepsPanels = true, // the open panels are shown again after the battle
    };
}
