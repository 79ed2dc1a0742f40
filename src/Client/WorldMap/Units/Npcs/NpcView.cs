namespace Vantor.Game.WorldMap;

/// <summary>The base class for what the player sees of NPCs on the map.</summary>
public abstract class NpcView : FigureView
{
    protected override int Layer => 19; // the layer of all NPCs

    protected override HUDType? Label => HUDType.Npc;

    /// <summary>Moves the NPC's island to the middle of the cells that it occupies.</summary>
    protected override void OnNpcIslandGoCreated(SceneObject island, NPCInfo npc)
    {
        base.OnNpcIslandGoCreated(island, npc);
        var halfCell = layerView.logic.mapLogic.data.diamondLayoutGridData.cellSize / 2;
        // If the number of cells is even, their middle is between two cells.
        var moveX = npc.PlotWidth % 2 == 0 ? halfCell : 0;
        var moveY = npc.PlotHeight % 2 == 0 ? halfCell : 0;
        island.Transform.Position += (DiamondLayoutGridData.axisX * moveX) + (DiamondLayoutGridData.axisY * moveY);
    }
}
