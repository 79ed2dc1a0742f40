namespace Vantor.BattleEngine;

/// <summary>What can move or be destroyed in a battle, by its number in the messages.</summary>
internal enum UnitKind
{
    Hero = 1,
    Building = 2,
    Island = 3,
    Soldier = 9,
    Summon = 10,
}
