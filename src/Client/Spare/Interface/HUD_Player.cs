namespace Vantor.Game.WorldMap;

/// <summary>The name of an island's owner, with swords during a battle. Not used: islands have a <see cref="HUD_3D_Player"/>.</summary>
public sealed class HUD_Player : HUD_2D_Base
{
    /// <param name="param">Not needed by this label.</param>
    public override void RefreshUI(object? param)
    {
        Controls.ShowOwner(unitId);
        Controls.ShowOrHideSwords(unitType, unitId);
    }

    public override void UpdateUI(Vector3 worldPos, float scale)
    {
        base.UpdateUI(worldPos, scale);
        RefreshUI(null);
    }
}
