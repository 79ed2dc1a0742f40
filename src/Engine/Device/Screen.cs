namespace Vantor.Engine;

/// <summary>The screen as the game sees it: always 1,080 points high, origin at the lower left, whatever the window's size.</summary>
public static class Screen
{
    public const float Height = 1080;

    public static float Width => Size.X;

    public static Vector2 Size
    {
        get
        {
            var window = Loop.Platform.WindowSize;
            return new Vector2(window.Y <= 0 ? Height : Height * window.X / window.Y, Height);
        }
    }

    /// <summary>The part of the window's pixels, across and upwards, in which the world is drawn. The interface always takes all.</summary>
    public static float WorldScale { get; set; } = 1;

    /// <summary>Frames a second at the most while the player only looks on.</summary>
    public static int IdleFrameRate { get; set; } = 30;

    public static float PixelsPerPoint => Loop.Platform.WindowSize.Y / Height;

    /// <summary>From a window's pixels, counted from its upper left, to screen points.</summary>
    public static Vector2 FromWindow(Vector2 pixels) => new(pixels.X / PixelsPerPoint, Height - (pixels.Y / PixelsPerPoint));
}
