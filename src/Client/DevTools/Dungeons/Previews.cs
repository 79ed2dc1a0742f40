namespace Vantor.DevTools.Dungeons;

/// <summary>Shows the pictures in the lists of the dungeon editor.</summary>
internal static class Previews
{
    /// <summary>Shows a picture. Without one, shows nothing.</summary>
    public static void Show(this Image preview, Sprite? picture)
    {
        preview.Sprite = picture;
        preview.Color = picture == null ? Color.Clear : Color.White;
    }
}
