namespace Vantor.Game.WorldMap;

/// <summary>The logic of a lord, a strong monster that many players attack together.</summary>
public sealed class LordMonsterLogic : MonsterLogic
{
    protected override bool ChangesTargets => false; // a lord only attacks the players with whom its attack began
}
