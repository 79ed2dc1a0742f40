namespace Vantor.Game.WorldMap;

/// <summary>The logic of a monster that guards a lord.</summary>
public sealed class LordGuardMonsterLogic : MonsterLogic;
