namespace Vantor.Game.WorldMap;

/// <summary>
/// The progress bar of the labels <see cref="HUD_Progress"/> and <see cref="HUD_3D_Progress"/>, which no unit has yet. It fills by itself within ten
/// seconds.
/// </summary>
internal static class FillingProgressBar
{
    private const float _seconds = 10;

    public static void Show(ControlIndex controls, float fraction)
    {
        controls.Get<Image>("Progress").FillAmount = fraction;
        controls.Get<Label>("Text").Text = $"{MathF.Round(fraction * 100)}%";
    }

    /// <summary>Advances the progress bar by the time of a frame. Returns whether it is full.</summary>
    public static bool Advance(ControlIndex controls)
    {
        var fraction = MathF.Min(controls.Get<Image>("Progress").FillAmount + (Time.Delta / _seconds), 1);
        Show(controls, fraction);
        return fraction >= 1;
    }
}
