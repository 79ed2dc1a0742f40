namespace Vantor.Game.WorldMap;

/// <summary>A strong monster's name.</summary>
public sealed class HUD_3D_Monster : HUD_3D_Base
{
    public override void RefreshUI(object? param) => Controls.ShowMonster(data);
}
