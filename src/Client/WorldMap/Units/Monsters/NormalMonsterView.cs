namespace Vantor.Game.WorldMap;

/// <summary>What the player sees of a monster in a team dungeon. Only strong ones have a label with their name.</summary>
public sealed class NormalMonsterView : MonsterView
{
    protected override HUDType? Label => LabelOfStrongMonsters;

    protected override bool AppearsWithEffect => true;
}
