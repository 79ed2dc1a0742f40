namespace Vantor.Game.WorldMap;

/// <summary>The flag above the island of a player who accepts duels.</summary>
public sealed class HUD_3D_PkFlag : HUD_3D_Base
{
    protected override Vector3 OffsetFromUnit => new(0, 125, 0);

    /// <summary>Does nothing, because the flag always looks the same.</summary>
    public override void RefreshUI(object? param)
    {
    }
}
