namespace Vantor.Game.WorldMap;

/// <summary>What the player sees of a monster that guards a stronger one, the lord.</summary>
public sealed class LordGuardMonsterView : MonsterView;
