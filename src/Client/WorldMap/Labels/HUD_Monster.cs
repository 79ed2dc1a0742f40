namespace Vantor.Game.WorldMap;

/// <summary>A monster's name.</summary>
public sealed class HUD_Monster : HUD_2D_Base
{
    public override void RefreshUI(object? param) => Controls.ShowMonster(data);

    protected override void OnSecond(float elapsed) => RefreshUI(null);
}
