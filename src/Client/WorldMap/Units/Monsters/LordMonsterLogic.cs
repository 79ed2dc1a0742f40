namespace Vantor.Game.WorldMap;

/// <summary>A lord fights whom he has begun with.</summary>
public sealed class LordMonsterLogic : MonsterLogic
{
    protected override bool ChangesTargets => false;
}
