namespace Vantor.Battle.Kinds;

/// <summary>A dungeon that is fought for what lies in it.</summary>
internal static class RewardDungeon
{
    public static readonly BattleKind Kind = new(E_CombatType.RewardDungeon)
    {
        Request = Stage.RequestDungeon,
        ChoosesSide = true,
    };
}
