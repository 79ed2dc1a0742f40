namespace Vantor.Game.WorldMap;

/// <summary>The base class for the models of NPCs on the map.</summary>
public abstract class NpcView : FigureView
{
    protected override int Layer => 19; // the layer of all NPCs

    protected override HUDType? Label => HUDType.Npc;

    /// <summary>Places the island in the middle of its plot. If the plot is an even number of cells wide or high, this is between two cells.</summary>
    protected override void OnNpcIslandGoCreated(SceneObject island, NPCInfo npc)
    {
        base.OnNpcIslandGoCreated(island, npc);
        var half = layerView.logic.mapLogic.data.diamondLayoutGridData.cellSize / 2;
        island.Transform.Position += (DiamondLayoutGridData.axisX * (npc.PlotWidth % 2 == 0 ? half : 0)) +
            (DiamondLayoutGridData.axisY * (npc.PlotHeight % 2 == 0 ? half : 0));
    }
}
