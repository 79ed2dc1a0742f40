using SkiaSharp;

namespace Vantor.Engine.Tests;

/// <summary>A test interface on a screen of 1920 x 1080 points, with simulated touches and typing.</summary>
internal sealed class Ui : IDisposable
{
    private readonly Headless _platform = new();

    public Ui()
    {
        Loop.Start(_platform);
        Canvas = new SceneObject("Canvas", new RectTransform()).AddComponent<Canvas>();
    }

    public Canvas Canvas { get; }

    /// <summary>Adds an element with a plain image, whose centre is x and y away from its parent's centre.</summary>
    public RectTransform Add(string name, float x, float y, float width, float height, Transform? parent = null)
    {
        var element = new RectTransform { AnchoredPosition = new(x, y), SizeDelta = new(width, height) };
        new SceneObject(name, element, parent == null ? Canvas.Transform : parent).AddComponent<Image>();
        return element;
    }

    public void RunFrames(int frames = 1, double seconds = 0.02)
    {
        for (var i = 0; i < frames; i++)
        {
            _platform.RunFrame(seconds);
        }
    }

    public void Press(Vector2 point)
    {
        Input.Feed.Finger(0, point, isDown: true);
        RunFrames();
    }

    public void MoveTo(Vector2 point, int steps = 4)
    {
        var from = Input.PointerPosition;
        for (var i = 1; i <= steps; i++)
        {
            Input.Feed.SetPointer(Vector2.Lerp(from, point, i / (float)steps)); // as the mouse does
            RunFrames();
        }
    }

    public void Release()
    {
        Input.Feed.Finger(0, Input.PointerPosition, isDown: false);
        RunFrames();
    }

    public void Tap(RectTransform element) => Tap(element.ToScreen(element.Rect.Center));

    public void Tap(Vector2 point)
    {
        Press(point);
        Release();
    }

    public void Type(string text)
    {
        Input.Feed.Text(text);
        RunFrames();
    }

    public void PressKey(Key key)
    {
        Input.Feed.Key(key, isDown: true);
        RunFrames();
        Input.Feed.Key(key, isDown: false);
        RunFrames();
    }

    /// <summary>Draws the canvases of a camera and returns the picture; null draws those without a camera.</summary>
    public static SKBitmap Draw(MemorySurface surface, Camera? camera = null)
    {
        surface.Canvas.Clear(SKColors.Transparent);
        InterfaceRenderer.Draw(camera, surface);
        using var image = surface.ToImage();
        return SKBitmap.FromImage(image);
    }

    public void Dispose() => Loop.Stop();
}
