namespace Vantor.Game.WorldMap;

/// <summary>A person has a quest for the player, or waits for its end.</summary>
public sealed class HUD_Task : HUD_2D_Base
{
    public override void RefreshUI(object? param)
    {
    }
}
