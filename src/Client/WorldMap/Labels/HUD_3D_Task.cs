namespace Vantor.Game.WorldMap;

/// <summary>A person has a quest for the player, or waits for its end.</summary>
public sealed class HUD_3D_Task : HUD_3D_Base
{
    public override void RefreshUI(object? param)
    {
    }
}
