namespace Vantor.Game.WorldMap;

/// <summary>A progress bar that stands at a unit in the world. It fills by itself and then disappears. No unit has one yet.</summary>
public sealed class HUD_3D_Progress : HUD_3D_Base
{
    public override void RefreshUI(object? param) => FillingProgressBar.Show(Controls, fraction: 0);

    protected override void Frame()
    {
        if (FillingProgressBar.Advance(Controls))
        {
            Remove();
        }
    }
}
