namespace Vantor.Game.WorldMap;

/// <summary>A progress bar at a unit of the world map. It fills by itself and then disappears.</summary>
public sealed class HUD_Progress : HUD_2D_Base
{
    protected override Vector3 worldOffest => new(0, -62, -68);

    public override void RefreshUI(object? param) => FillingProgressBar.Show(Controls, fraction: 0);

    protected override void Frame()
    {
        var isFull = FillingProgressBar.Advance(Controls);
        if (isFull)
        {
            Remove();
        }
    }
}
