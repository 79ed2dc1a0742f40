namespace Vantor.Game.WorldMap;

public sealed class NormalMonsterView : MonsterView
{
    protected override HUDType? Label => LabelOfTheStrong;

    protected override bool IsSeenComing => true;
}
