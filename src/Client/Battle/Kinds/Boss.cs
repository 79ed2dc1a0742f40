namespace Vantor.Battle.Kinds;

/// <summary>A battle against one of the bosses of the expedition.</summary>
internal static class Boss
{
    public static readonly BattleKind Kind = new(E_CombatType.BossDungeon)
    {
        Request = Stage.RequestDungeon,
        Title = 305004, // "Boss Rush"
        StartsWithoutClick = true, // the choice of a side opens at once
        ChoosesSide = true, // the player chooses the side from which to attack
        HidesOpponentPower = true, // the opponent's power is only shown before the battle
        KeepsPanels = true, // the open panels are shown again after the battle
    };
}
