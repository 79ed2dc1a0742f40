namespace Vantor.Game.WorldMap;

public sealed class LordGuardMonsterLogic : MonsterLogic;
