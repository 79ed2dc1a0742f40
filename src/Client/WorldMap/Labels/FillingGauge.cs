namespace Vantor.Game.WorldMap;

/// <summary>The gauge of a label that fills by itself.</summary>
internal static class FillingGauge
{
    private const float _seconds = 10;

    public static void Show(ControlIndex controls, float part)
    {
        controls.Get<Image>("Progress").FillAmount = part;
        controls.Get<Label>("Text").Text = $"{MathF.Round(part * 100)}%";
    }

    /// <returns>It is full.</returns>
    public static bool GoOn(ControlIndex controls)
    {
        var part = MathF.Min(controls.Get<Image>("Progress").FillAmount + (Time.Delta / _seconds), 1);
        Show(controls, part);
        return part >= 1;
    }
}
