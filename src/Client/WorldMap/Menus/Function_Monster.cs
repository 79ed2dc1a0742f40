using Vantor.Game.WorldMap;

namespace Vantor.UI.WorldMap;

/// <summary>What can be done with monsters.</summary>
public sealed class Function_Monster : Function_Base
{
    public override void Init()
    {
    }

    /// <summary>Attacks, or sails there first.</summary>
    /// <returns>Whether the home is on its way, to attack when it arrives.</returns>
    public bool AttackMonster(EUnitType type, ulong id) => false;

    protected override EUnitType FindType(int npcId) => EUnitType.PrivateMonster;
}
