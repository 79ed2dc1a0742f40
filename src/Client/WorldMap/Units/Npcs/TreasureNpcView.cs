namespace Vantor.Game.WorldMap;

/// <summary>An island with a treasure.</summary>
public sealed class TreasureNpcView : NpcView
{
    protected override HUDType? Label => HUDType.Treasure;
}
