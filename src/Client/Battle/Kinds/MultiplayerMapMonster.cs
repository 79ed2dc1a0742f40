namespace Vantor.Battle.Kinds;

/// <summary>A kind of battle that no feature uses yet. Players who attack a monster of the world map together fight a <see cref="MapMonster"/> battle.</summary>
internal static class MultiplayerMapMonster
{
    public static readonly BattleKind Kind = new(E_CombatType.MultiMapMonster)
    {
        Process = E_ProcessType.M_PVE, // several players against an enemy that the game controls
        ChoosesSide = true, // the player chooses the side from which to attack
        IsCentred = true, // the monster's island is in the middle of the battlefield
    };
}
