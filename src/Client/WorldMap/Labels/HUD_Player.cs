namespace Vantor.Game.WorldMap;

/// <summary>Whose home it is.</summary>
public sealed class HUD_Player : HUD_2D_Base
{
    public override void RefreshUI(object? param) => Controls.ShowHome(unitId);

    protected override void OnSecond(float elapsed) => RefreshUI(null);
}
