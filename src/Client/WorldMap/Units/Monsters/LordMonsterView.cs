namespace Vantor.Game.WorldMap;

public sealed class LordMonsterView : MonsterView
{
    protected override HUDType? Label => HUDType.Monster;
}
