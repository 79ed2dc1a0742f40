namespace Vantor.Game.WorldMap;

/// <summary>The models of a treasure island.</summary>
public sealed class TreasureNpcView : NpcView
{
    protected override HUDType? Label => HUDType.Treasure;
}
