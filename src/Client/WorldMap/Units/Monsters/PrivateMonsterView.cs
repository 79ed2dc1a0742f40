namespace Vantor.Game.WorldMap;

public sealed class PrivateMonsterView : MonsterView;
