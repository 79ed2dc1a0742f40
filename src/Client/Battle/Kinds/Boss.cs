namespace Vantor.Battle.Kinds;

/// <summary>One of the bosses who wait in the king's expedition.</summary>
internal static class Boss
{
    public static readonly BattleKind Kind = new(E_CombatType.BossDungeon)
    {
        Request = Stage.RequestDungeon,
        Title = 305004,
        BeginsByItself = true,
        ChoosesSide = true,
        HidesPower = true,
        KeepsPanels = true,
    };
}
