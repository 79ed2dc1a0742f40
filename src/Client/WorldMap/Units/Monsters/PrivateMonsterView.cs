namespace Vantor.Game.WorldMap;

/// <summary>What the player sees of a monster that only this client shows, for a quest or the tutorial.</summary>
public sealed class PrivateMonsterView : MonsterView;
