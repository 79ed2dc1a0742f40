namespace Vantor.Game.WorldMap;

/// <summary>The models of a monster that guards a lord, which is a strong monster of the siege.</summary>
public sealed class LordGuardMonsterView : MonsterView;
