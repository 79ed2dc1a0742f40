namespace Vantor.BattleEngine;

/// <summary>The kinds of things that can move or fall, by their numbers in the messages.</summary>
internal enum UnitKind
{
    Hero = 1,
    Building = 2,
    Island = 3,
    Soldier = 9,
    Summon = 10,
}
