namespace Vantor.Game.WorldMap;

/// <summary>What the player sees of a monster in a team dungeon.</summary>
public sealed class NormalMonsterView : MonsterView
{
    protected override HUDType? Label => LabelOfStrongMonsters;

    protected override bool AppearsWithEffect => true;
}
