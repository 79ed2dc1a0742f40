namespace Vantor.Game.WorldMap;

/// <summary>The logic of a lord, who doesn't change the target during an attack.</summary>
public sealed class LordMonsterLogic : MonsterLogic
{
    protected override bool ChangesTargets => false;
}
