namespace Vantor.Battle.Kinds;

/// <summary>A battle of several players against one monster of the world map. No feature of the game leads to such battles yet.</summary>
internal static class MultiplayerMapMonster
{
    public static readonly BattleKind Kind = new(E_CombatType.MultiMapMonster)
    {
        Process = E_ProcessType.M_PVE, // several players against an enemy that the game controls
        ChoosesSide = true, // the player chooses the side from which to attack
        IsCentred = true, // the monster's island is in the middle of the surroundings
    };
}
