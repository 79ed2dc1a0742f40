namespace Vantor.Game.WorldMap;

/// <summary>The models of a monster that guards a lord.</summary>
public sealed class LordGuardMonsterView : MonsterView;
