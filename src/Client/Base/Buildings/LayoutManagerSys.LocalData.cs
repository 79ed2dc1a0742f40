namespace Vantor.Sys.LayoutManager;

/// <content>The part about the names and pictures of the layouts, which are stored on this device only. The screens for layouts are in Base/Layouts.</content>
public sealed partial class LayoutManagerSys
{
    /// <summary>Beginning of the keys under which the names are stored. The number of the slot follows.</summary>
    private const string _LayoutName = "LayoutName";
    private const int _defaultNameText = 90004;

    public string GetLayoutName(int slot)
    {
        var name = UserDataManager.GetInstance().GetString(_LayoutName + slot, "");
        return name != "" ? name : Text(_defaultNameText, (slot + 1).ToString());
    }

    /// <param name="name">The new name; empty for the default name.</param>
    public void SetLayoutName(int slot, string name) => UserDataManager.GetInstance().SetString(_LayoutName + slot, name);

    /// <summary>Saves the picture of a layout. Does nothing without a picture.</summary>
    public void SaveLayoutShot(Sprite? sprite, int slot)
    {
        if (sprite == null)
        {
            return;
        }
        using var bitmap = sprite.ToBitmap((int)sprite.Size.X, (int)sprite.Size.Y);
        var texture = new Texture(bitmap.Width, bitmap.Height);
        texture.Load(bitmap);
        UserDataManager.GetInstance().WriteFile(GetShotFile((uint)slot), texture.EncodeToJpeg());
        Post(SysMessageTypes.SMT_LayoutManager_RefreshShot, slot);
    }

    /// <summary>Returns the saved picture of a layout in its original size; null if there is none.</summary>
    /// <param name="width">Has no effect, like <paramref name="height"/>: the saved picture has its own size.</param>
    public Sprite? GetLayoutShot(int slot, int width, int height)
    {
        var texture = new Texture(width, height);
        return UserDataManager.GetInstance().ReadFile(GetShotFile((uint)slot)) is { } file && texture.Load(file) ? texture.ToSprite(pivot: Vector2.Zero) : null;
    }

    private static string GetShotFile(uint slot) => $"LayoutShot_{slot}.jpg";

    /// <summary>Copies the picture of a layout into another slot.</summary>
    private static void CopyShot(uint from, uint to)
    {
        try
        {
            UserDataManager.GetInstance().CopyFile(GetShotFile(from), GetShotFile(to));
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"The copied layout keeps its old picture: {error.Message}");
            return;
        }
        Post(SysMessageTypes.SMT_LayoutManager_RefreshShot, (int)to);
    }
}
