namespace Vantor.Game.WorldMap;

/// <summary>The view of a treasure island.</summary>
public sealed class TreasureNpcView : NpcView
{
    protected override HUDType? Label => HUDType.Treasure;
}
