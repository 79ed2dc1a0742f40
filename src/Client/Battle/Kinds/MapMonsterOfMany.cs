namespace Vantor.Battle.Kinds;

/// <summary>A monster of the world map that several players attack together.</summary>
internal static class MapMonsterOfMany
{
    public static readonly BattleKind Kind = new(E_CombatType.MultiMapMonster)
    {
        Process = E_ProcessType.M_PVE,
        ChoosesSide = true,
        IsCentred = true,
    };
}
