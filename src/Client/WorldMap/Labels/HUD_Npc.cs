namespace Vantor.Game.WorldMap;

/// <summary>The name of an NPC.</summary>
public sealed class HUD_Npc : HUD_2D_Base
{
    /// <param name="param">Not used, because this label needs no additional data.</param>
    public override void RefreshUI(object? param) => Controls.ShowNpc(data);

    protected override void OnSecond(float elapsed) => RefreshUI(null);
}
