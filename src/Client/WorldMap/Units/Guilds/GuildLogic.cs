namespace Vantor.Game.WorldMap;

/// <summary>The territory of a guild. It does nothing.</summary>
public sealed class GuildLogic : UnitLogic
{
    public override bool SetState(EUnitState state) => false;
}
