namespace Vantor.Engine;

/// <summary>
/// A platform without a window and a sound card. The clock advances only with <see cref="RunFrame"/>, and input comes
/// from <see cref="Input.Feed"/>.
/// </summary>
public sealed class Headless : IPlatform
{
    public double Clock { get; private set; }

    public bool IsCloseRequested { get; set; }

    public Vector2 WindowSize { get; set; } = new(1920, 1080);

    public bool IsFullScreen { get; set; }

    public string Clipboard { get; set; } = "";

    public Gpu? Gpu => null;

    public int TargetFrameRate { get; set; } = 60;

    /// <summary>Advances the clock and runs one frame.</summary>
    public void RunFrame(double seconds)
    {
        Clock += seconds;
        Loop.Frame();
    }

    public void FillScreen(int width, int height) => WindowSize = new(width, height);

    public void SetIcon(Sprite picture)
    {
    }

    public void ReadInput(InputFeed feed)
    {
    }

    public void Present()
    {
    }

    public void Dispose()
    {
    }
}
