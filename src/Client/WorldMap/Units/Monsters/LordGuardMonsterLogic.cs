namespace Vantor.Game.WorldMap;

/// <summary>The logic of a monster that guards a lord, which is a strong monster that many players attack together.</summary>
public sealed class LordGuardMonsterLogic : MonsterLogic;
