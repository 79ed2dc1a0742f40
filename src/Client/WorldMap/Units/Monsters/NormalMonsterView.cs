namespace Vantor.Game.WorldMap;

/// <summary>An ordinary monster as the map shows it. Only strong ones have a label with their name.</summary>
public sealed class NormalMonsterView : MonsterView
{
    protected override HUDType? Label => LabelOfStrongMonsters;

    protected override bool AppearsInCloud => true;
}
