namespace Vantor.BattleEngine;

/// <summary>What moves or falls, as the messages name it.</summary>
internal enum UnitKind
{
    Hero = 1,
    Building = 2,
    Home = 3,
    Soldier = 9,
    Summon = 10,
}
