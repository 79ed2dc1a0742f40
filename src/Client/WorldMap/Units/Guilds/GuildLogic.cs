namespace Vantor.Game.WorldMap;

/// <summary>The logic of a guild's territory, which never changes its state.</summary>
public sealed class GuildLogic : UnitLogic
{
    public override bool SetState(EUnitState state) => false;
}
