namespace Vantor.Game.WorldMap;

/// <summary>The name of an NPC, with a lock while the NPC's feature is closed. Not used: NPCs have a <see cref="HUD_3D_Npc"/>.</summary>
public sealed class HUD_Npc : HUD_2D_Base
{
    /// <param name="param">Not needed by this label.</param>
    public override void RefreshUI(object? param) => Controls.ShowNpc(data);

    protected override void OnSecond(float elapsed) => RefreshUI(null); // the feature may have opened
}
