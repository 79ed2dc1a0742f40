namespace Vantor.Game.WorldMap;

public sealed class LordGuardMonsterView : MonsterView;
