namespace Vantor.Game.WorldMap;

public sealed class NormalMonsterView : MonsterView
{
    protected override HUDType? Label => LabelOfStrongMonsters;

    protected override bool AppearsInCloud => true;
}
