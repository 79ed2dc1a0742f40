namespace Vantor.Game.WorldMap;

/// <summary>The logic of a monster that guards a lord, which is a strong monster of the siege.</summary>
public sealed class LordGuardMonsterLogic : MonsterLogic;
