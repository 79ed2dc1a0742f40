namespace Vantor.Game.WorldMap;

/// <summary>The logic of a lord, a strong monster with guards. It doesn't change its target during an attack.</summary>
public sealed class LordMonsterLogic : MonsterLogic
{
    protected override bool ChangesTargets => false;
}
