namespace Vantor.Game.WorldMap;

public sealed class TreasureMonsterView : MonsterView
{
    protected override HUDType? Label => HUDType.TreasureMonster;

    protected override bool AppearsInCloud => true;
}
