namespace Vantor.Game.WorldMap;

/// <summary>What the player sees of a monster that guards a treasure.</summary>
public sealed class TreasureMonsterView : MonsterView
{
    protected override HUDType? Label => HUDType.TreasureMonster;

    protected override bool AppearsWithEffect => true;
}
