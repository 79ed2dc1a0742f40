namespace Vantor.DevTools.Dungeons;

internal static class Previews
{
    /// <summary>Without a picture the place stays empty.</summary>
    public static void Show(this Image preview, Sprite? picture)
    {
        preview.Sprite = picture;
        preview.Color = picture == null ? Color.Clear : Color.White;
    }
}
