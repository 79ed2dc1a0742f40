namespace Vantor.Game.WorldMap;

/// <summary>The models of an ordinary monster.</summary>
public sealed class NormalMonsterView : MonsterView
{
    protected override HUDType? Label => LabelOfStrongMonsters;

    protected override bool AppearsInCloud => true;
}
