namespace Vantor.Game.WorldMap;

/// <summary>What the player sees of a treasure island.</summary>
public sealed class TreasureNpcView : NpcView
{
    protected override HUDType? Label => HUDType.Treasure;
}
