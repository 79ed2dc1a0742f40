namespace Vantor.Game.WorldMap;

/// <summary>A gauge that fills by itself, and then goes.</summary>
public sealed class HUD_Progress : HUD_2D_Base
{
    private const float _seconds = 10;

    public override void RefreshUI(object? param) => Fill(0);

    protected override void Frame()
    {
        var done = Controls.Get<Image>("Progress").FillAmount + (Time.Delta / _seconds);
        Fill(MathF.Min(done, 1));
        if (done >= 1)
        {
            Remove();
        }
    }

    private void Fill(float part)
    {
        Controls.Get<Image>("Progress").FillAmount = part;
        Controls.Get<Label>("Text").Text = $"{MathF.Round(part * 100)}%";
    }
}
