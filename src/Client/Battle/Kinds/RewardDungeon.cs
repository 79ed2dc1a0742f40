namespace Vantor.Battle.Kinds;

/// <summary>A battle in a dungeon for its rewards. No feature of the game leads to such battles yet.</summary>
internal static class RewardDungeon
{
    public static readonly BattleKind Kind = new(E_CombatType.RewardDungeon)
    {
        Request = Stage.RequestDungeon,
        ChoosesSide = true, // the player chooses the side from which to attack
    };
}
